using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>
/// A hero as he goes into battle, dancing among controls. Only the preview that was shown last has a figure; when it is hidden,
/// the one before gets its own back.
/// </summary>
public sealed class HeroPreview : Component
{
    static readonly List<HeroPreview> s_Shown = [];

    /// <summary>Whether each new figure first makes an entrance.</summary>
    public bool m_Enters;

    [Child] SceneObject m_Floor = null!;

    HeroModel? m_Model;

    public HeroController? m_Hero { get; private set; }

    /// <summary>Shows the hero with the weapon that his model holds, and starts his dance anew.</summary>
    public void SetHero(HeroModel hero)
    {
        if (hero.m_NameCode != m_Model?.m_NameCode) RemoveFigure();
        m_Model = hero;
        Dance();
    }

    internal static void Pose(HeroController? figure, HeroModel hero, bool enters = false)
    {
        if (figure is null) return;

        figure.SetHeroData(hero, isInGame: false);
        figure.StandOnScreen();
        if (enters) figure.DoAppearAndDance();
        else figure.DoDance();
    }

    protected override void OnEnable()
    {
        s_Shown.LastOrDefault()?.RemoveFigure();
        s_Shown.Add(this);
        Dance();
    }

    protected override void OnDisable()
    {
        RemoveFigure();
        s_Shown.Remove(this);

        // Not at once: at the end of a scene the one before is about to go too.
        if (s_Shown is [.., var before]) Later.CallInRealTime(0, before.Dance, before.Object);
    }

    void Dance()
    {
        if (m_Model is null || s_Shown.LastOrDefault() != this) return;

        bool enters = m_Enters && m_Hero is null;
        m_Hero ??= GameUtils.LoadPrefabHero(m_Model)?.Instantiate<HeroController>(m_Floor);
        Pose(m_Hero, m_Model, enters);
    }

    void RemoveFigure()
    {
        m_Hero?.Object.Destroy();
        m_Hero = null;
    }

    [OnReset]
    static void Reset() => s_Shown.Clear();
}
