using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>States the goal of the run in one sentence. It closes by itself, or at a tap or the first step.</summary>
public sealed class PopupMissionObjective : BriefingPopup<PopupMissionObjective>
{
    // A key that is still held from the screen before must not close it unread.
    const float LeastSeconds = 0.8f;

    // The on-screen stick lies below, and takes over a drag once this has gone.
    static bool Steers => Controls.Axis != Vector2.Zero
        || Controls.PointerHeld && Vector2.Distance(Controls.PressPoint, Controls.Pointer) > Pointing.DragDistance;

    [Child] Label m_Title = null!;
    [Child] Label m_Text = null!;
    [Child] Label m_Detail = null!;
    [Child] SceneObject m_StandardIcon = null!;
    [Child] SceneObject m_DefenseIcon = null!;
    [Child] SceneObject m_EndlessSeasonRule = null!;
    [Child] Layout m_BannedSkillContainer = null!;

    public void ShowTextNormal(int rounds, Action? onHide, float duration) =>
        Tell(
            Texts.Of(rounds == 1 ? "Ingame/mission_single" : "Ingame/mission_standard", rounds),
            RunData.Rules.HasGems ? Texts.Of("Ingame/mission_standard_hint") : "", onHide, duration);

    public void ShowTextDefense(int minutes, Action? onHide, float duration) =>
        Tell(
            Texts.Of("Ingame/mission_defense", minutes),
            InGameManager.IS_DEFENSE_IDLE_HP_LOSS ? Texts.Of("Ingame/defense_hp_loss") : "", onHide, duration);

    public void ShowTextBossSlayer(Action? onHide, float duration) => Tell(Texts.Of("Ingame/mission_boss_slayer"), "", onHide, duration);

    /// <summary>Waits for as long as it takes: the hero stands in the middle of a fight.</summary>
    public void ShowTextContinue(Action? onHide) =>
        Tell(Texts.Of("Ingame/mission_continue"), Texts.Of("Ingame/mission_continue_hint"), onHide, float.PositiveInfinity);

    public void ShowTextEndless(Action? onHide, float duration)
    {
        string limit = $"{Texts.Of("Ingame/endless_usable_perk_count")}: {RunData.m_PerkLimit}";
        Tell(Texts.Of("Ingame/mission_endless"), limit, onHide, duration);
        m_EndlessSeasonRule.SetActive(RunData.m_ListPerkBan.Count > 0);
        var banned = RunData.m_ListPerkBan.Select(DBHelper.GetPerkModelByPerkNameType).OfType<PerkModel>();
        m_BannedSkillContainer.SetItems(banned, (PerkFace face, PerkModel perk) => face.SetPerk(perk, level: 1, stars: 0));
    }

    void Tell(string goal, string detail, Action? onHide, float duration)
    {
        if (!Begin(onHide)) return;

        m_Title.Text = RunData.Rules.Title(RunData.m_CurWorld);
        m_Text.Text = goal;
        m_Detail.Text = detail;
        m_Detail.Object.SetActive(detail != "");
        m_StandardIcon.SetActive(!RunData.IsDefense);
        m_DefenseIcon.SetActive(RunData.IsDefense);
        m_EndlessSeasonRule.Hide();
        Run(IWaitToHide(duration));
    }

    IEnumerator<Wait> IWaitToHide(float duration)
    {
        for (float shown = 0; shown < duration && (shown < LeastSeconds || !Steers); shown += Clock.RealDelta)
            yield return Wait.NextFrame;
        Hide();
    }
}
