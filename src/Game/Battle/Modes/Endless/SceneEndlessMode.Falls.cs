using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Battle.Modes;

// A hero's fall: he comes back by himself, another takes over, or the player is asked; and the end, which always pays.
public sealed partial class SceneEndlessMode
{
    const string FloorBox = "EndlessEquipmentRoundReward";

    protected override int MostPaidRevives => Tuning.CF_SAVE_ME_ENDLESS_MAX;

    /// <summary>Nothing is left to be watched: the result comes at once.</summary>
    public override bool DoRoomComplete(float timeComplete)
    {
        if (!base.DoRoomComplete(0)) return false;
        DoStopStageProgress();
        return true;
    }

    protected override void OnHeroDie(HeroController hero)
    {
        if (IS_ENDED_GAME || hero != m_Hero) return;
        InGameManager.RestoreSpeed();

        // Ending the program is no way around a death, but it leaves the climb to the others.
        SaveRun();
        IS_WAIT_REVIVE = true;
        Run(WaitToSwitchOrDie());
    }

    protected override void OnHeroRespawn()
    {
        base.OnHeroRespawn();
        m_HeroTeam.SelectHero(m_Hero);
    }

    protected override void DoHeroDieAction() => DoRoomComplete(0);

    protected override void OnSaveMeSkip()
    {
        IS_WAIT_REVIVE = false;
        DoHeroDieAction();
    }

    /// <summary>All that was found, gold for each floor that was won, and a box of gear for every few of them.</summary>
    protected override OfferData GetLevelReward(bool isWin, int worldID)
    {
        int floorsWon = Mission.currentRound;
        var reward = Json.Clone(RunData.m_GameReward);
        reward.gold += Tuning.CF_GOLD_PER_ROUND_ENDLESS * floorsWon;
        int floorsToBox = Tuning.CF_ROUND_PER_EQUIPMENT_ENDLESS;
        for (int boxes = floorsToBox > 0 && floorsWon > floorsToBox ? floorsWon / floorsToBox : 0; boxes > 0; boxes--)
            reward.AddOffer(GachaManager.OpenGachaBox(FloorBox));
        reward.healthKit = 0;
        return reward;
    }

    /// <summary>Whoever has won no floor has nothing to dance for.</summary>
    protected override void ShowResult(bool isWin, long gold, BaseRewardResponse? response, OfferData reward) =>
        base.ShowResult(isWin && Mission.currentRound > 0, gold, response, reward);

    IEnumerator<Wait> WaitToSwitchOrDie()
    {
        yield return Wait.Seconds(DeathSeconds);

        // One who falls behind the cover waits there for the new floor.
        while (InGameManager.IS_ENDLESS_TRANSITIONING) yield return Wait.NextFrame;
        if (IS_ENDED_GAME) yield break;

        if (RunData.m_CountSaveMe < FreeRevives) DoReviveFree();
        else if (FindHeroToReplace() is { } next) TakeOver(next);
        else if (RevivesLeft > 0) DoShowSaveMe();
        else OnSaveMeSkip();
    }

    void DoReviveFree()
    {
        RunData.m_ReviveCount++;
        OnSaveMeSuccess(autoRevive: true);
    }

    /// <summary>Hands the controls to the first of the party who can take them.</summary>
    HeroController? FindHeroToReplace() => Manager.m_ListHeroParty.Find(Manager.SwitchHero);

    void TakeOver(HeroController hero)
    {
        UseBombWhenRevive();
        m_HeroTeam.SelectHero(hero);
        IS_WAIT_REVIVE = false;
        SaveSoon();
    }

    /// <summary>Only rubies help here, and they raise the one who fell last.</summary>
    protected override void DoShowSaveMe()
    {
        InGameManager.PauseGame();
        PopupRevive.getInstance().ShowEndless(
            $"{RunData.m_GameMode}_{m_CurMission.m_WorldID}", () => OnSaveMeSuccess(autoRevive: false), null, OnSaveMeSkip,
            ReviveOfferSeconds, RunData.m_CountSaveByRuby);
    }
}
