using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;

namespace Gildrun.Tests;

public sealed class PopupQueueTests : BattleTest
{
    [Fact]
    public void ChoicesAndChestsOpenOneAtATimeInTheOrderOfTheirAsking()
    {
        var seen = new List<string>();
        RunData.EnqueueOrder(PopupPerkType.PerkInstant);
        RunData.EnqueueOrder(PopupPerkType.PerkChest);
        RunData.EnqueueOrder(PopupPerkType.PerkStart);
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp);

        PlayChoosingPerks(Watch, mostSeconds: 60);

        Assert.Equal(["instant", "wheel", "start", "level"], seen);
        Assert.False(InGameManager.IS_PAUSE || RunData.isLevelingUp);

        bool Watch()
        {
            (string Name, bool IsOpen)[] popups =
            [
                ("instant", PopupPerkInstant.IsOpen), ("wheel", PopupLuckyWheel.IsOpen),
                ("start", PopupPerkStart.IsOpen), ("level", PopupPerkLevelUp.IsOpen),
            ];
            if (popups.SingleOrDefault(popup => popup.IsOpen).Name is { } open && open != seen.LastOrDefault()) seen.Add(open);
            if (PopupPerkInstant.instance is { CanChoose: true } instant) instant.Cards.First().OnClickPerk();
            if (PopupPerkStart.instance is { CanChoose: true } start) start.Cards.First().OnClickPerk();
            return RunData.m_Level == 2 && !InGameManager.IS_SHOWING_POPUP_PERK;
        }
    }

    [Fact]
    public void ALevelUpWaitsUntilTheBossHasBeenSeenToEnter()
    {
        BossFight.Open();
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp);
        Seconds(2);
        Assert.False(PopupPerkLevelUp.IsOpen);
        Seconds(2);
        Assert.True(PopupPerkLevelUp.IsOpen);
    }
}
