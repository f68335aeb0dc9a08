/*
 * Plays the effect of one tool on one grave. ShowFX shows either the bomb picture or the animated
 * figure, never both, and runs the matching routine. IStrike times the sound and the earth to the
 * moment of the blow and hides the figure when its clip is over. IExplode lets the bomb swell for
 * the fuse time, then replaces it with particles and a boom.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.MiniEvents;

/// <summary>A tool at work on a grave: the spade and its earth, the blade, or the TNT that burns down.</summary>
public sealed class GraveyardItemFX : Component
{
    const float StrikeSeconds = 0.25f, FuseSeconds = 0.45f;

    [Child] Figure animItem = null!;
    [Child] Image imgBomb = null!;
    [Child] Particles bombFXParticle = null!;
    [Child] Particles m_Earth = null!;

    /// <param name="breaksGrave">A first blow on a double grave only cracks it.</param>
    public void ShowFX(CastleGraveyardItemType tool, bool breaksGrave)
    {
        bool isTnt = tool == CastleGraveyardItemType.TNT;
        imgBomb.SetActive(isTnt);
        animItem.Object.SetActive(!isTnt);
        Run(isTnt ? IExplode() : IStrike(tool, breaksGrave));
    }

    protected override IEnumerable<string> Check() => animItem.Lacks("sword", "shovel");

    IEnumerator<Wait> IStrike(CastleGraveyardItemType tool, bool breaksGrave)
    {
        bool isSword = tool == CastleGraveyardItemType.Sword;
        string clip = isSword ? "sword" : "shovel";
        animItem.Rest();
        animItem.Play(clip, blend: 0);
        yield return Wait.RealSeconds(StrikeSeconds);

        var sounds = SoundConfig.getInstance();
        if (isSword) sounds.PlaySoundOldSword();
        else if (breaksGrave) sounds.PlaySoundDig();
        else sounds.PlaySoundGraveCrack();
        // Earth flies at any blow of the spade, even one that only cracks the grave; a sword
        // throws none.
        if (!isSword) m_Earth.Restart();
        // StrikeSeconds have already passed, so only the rest of the clip is waited for: a clip of
        // 1 second leaves 0.75.
        yield return Wait.RealSeconds(animItem.SecondsOf(clip) - StrikeSeconds);
        animItem.Object.Hide();
    }

    IEnumerator<Wait> IExplode()
    {
        imgBomb.Object.PunchScale(0.3f, FuseSeconds, swings: 3).InRealTime();
        yield return Wait.RealSeconds(FuseSeconds);
        imgBomb.SetActive(false);
        bombFXParticle.Restart();
        SoundConfig.getInstance().PlaySoundBoom();
    }
}
