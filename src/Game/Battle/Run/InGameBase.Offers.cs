using Gildrun.Battle.Modes.Pause;

namespace Gildrun.Battle.Run;

// What is offered in the middle of a battle: blessings, and the hero of a trial.
public abstract partial class InGameBase
{
    public void OnUpdateBlessings()
    {
        foreach (var hero in Manager.m_ListHeroParty) hero.OnReloadBlessing();
    }

    /// <summary>A trial's free round is over. With nothing on offer, the player leaves.</summary>
    public void OnEndTrialOfferSession()
    {
        m_IsStartMission = false;
        PopupSettingInGame.getInstance().DoExit();
    }
}
