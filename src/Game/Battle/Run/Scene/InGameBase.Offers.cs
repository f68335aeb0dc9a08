using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.Meta.Offers;

namespace Gildrun.Battle.Run;

// What is offered in the middle of a battle: blessings, and the hero of a trial.
public abstract partial class InGameBase
{
    /// <summary>The magnet's. A newcomer is left in peace until his run is well under way.</summary>
    bool BlessingsAvailable =>
        RunData.Rules.HasGems && (IS_TEST_MAP || !RunData.m_IsFirstTimePlay || RunData.m_Level >= Tuning.CF_SHOW_BLESSING);

    public void OnClickMagnetBlessing()
    {
        if (TakesPresses) PopupBlessing.getInstance().Show(BlessingType.Magnet);
    }

    public void OnUpdateBlessings()
    {
        mainGameUI.ShowBlessings(BlessingsAvailable);
        foreach (var hero in Manager.m_ListHeroParty) hero.OnReloadBlessing();
    }

    /// <summary>A trial's free round is over: the player buys its pack and fights on, or he leaves.</summary>
    public void OnEndTrialOfferSession()
    {
        m_IsStartMission = false;
        if (DBHelper.GetShopByNameCode(RunData.m_TrialOffer?.shop_name_code) is not { } pack)
        {
            Leave();
            return;
        }
        InGameManager.PauseGame();
        PopupOffer.getInstance().Show(pack, ingame: true, OnEndTrialBypassed, Leave);

        static void Leave() => PopupSettingInGame.getInstance().DoExit();
    }

    /// <summary>The hero of the trial has been bought: he is the player's from now on, and the run goes on as a story run.</summary>
    public void OnEndTrialBypassed()
    {
        m_IsStartMission = true;
        RunData.GoOnAs(GameMode.StoryMode);
        if (DBHelper.GetDBPlayerHeroByNameCode(m_Hero.m_HeroData.m_NameCode) is { } owned)
            RunData.ChooseHero(owned.uid, tells: false);
        m_MissionController.ContinueLevel(0, m_MissionController.currentRound + 1);
        InGameManager.ResumeGame();
    }
}
