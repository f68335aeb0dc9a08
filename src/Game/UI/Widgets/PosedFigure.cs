using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>A figure among controls: it loops a clip in real time, and a hero holds his weapon as he does in battle.</summary>
[Requires(typeof(Rect))]
[Requires(typeof(Figure))]
public sealed class PosedFigure : Component
{
    const int PoseTrack = 1;

    public string Clip = "idle";

    Figure Figure => Object.GetOrAdd<Figure>();

    /// <summary>Becomes a hero as he goes to battle, who makes his entrance first.</summary>
    public void Present(HeroModel hero) => Present(hero.m_NameCode, hero.m_Weapon);

    /// <param name="weapon">Without one, the figure keeps what it holds.</param>
    public void Present(string heroNameCode, WeaponModel? weapon = null)
    {
        Figure.Data = Assets.Find<FigureData>(heroNameCode);
        if (weapon is not null) Figure.Weapon = GameUtils.LoadWeaponArt(weapon);
        HoldWeapon();
        Figure.Play("appear");
        Figure.Queue(Clip, loop: true);
    }

    protected override void OnEnable()
    {
        Figure.RealTime = true;
        Figure.Play(Clip, loop: true, blend: 0);
        HoldWeapon();
    }

    protected override IEnumerable<string> Check() =>
        Figure.Data is null || Figure.HasClip(Clip) ? [] : [$"the figure has no clip \"{Clip}\""];

    void HoldWeapon()
    {
        if (Figure.Weapon is { } weapon) Figure.Play($"pose_{weapon.Pose}", track: PoseTrack, blend: 0);
    }
}
