/*
 * Takes one player through five situations and reads the hint for a lost story battle in each.
 * Every step builds on those before it, and Hint asks the rules afresh at each reading, so the
 * steps can't be reordered or run alone.
 */
using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Tests;

public sealed class DefeatHintTests : GearTest
{
    static string Hint => ModeRules.Of(GameMode.StoryMode).HintTerm(isWin: false);

    [Fact]
    public void ADefeatsHintIsSomethingThatThePlayerCanDoNow()
    {
        Data.gold = 31_000;
        Assert.Equal("Ingame/defeat_hint_again", Hint);

        var belt = Own("TravelerBelt");
        Assert.Equal("Ingame/defeat_hint_wear", Hint);

        APIHelper.DoEquip(Some(DBHelper.GetPlayerEquipmentItemByUid(belt.uid)));
        Assert.Equal("Ingame/defeat_hint_material", Hint);

        Data.level = 5;
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Talent);
        Assert.Equal("Ingame/defeat_hint_talent", Hint);

        State.material["belt"] = 99;
        Assert.Equal("Ingame/defeat_hint", Hint);
    }
}
