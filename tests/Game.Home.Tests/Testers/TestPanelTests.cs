using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Testers;

namespace Gildrun.Tests;

public sealed class TestPanelTests : HomeTest
{
    static UITestGame Panel => UITestGame.getInstance();

    [Fact]
    public void NobodyElseGetsIn()
    {
        GoHome();
        Press("btnSettings");
        Press("btnCopyID");
        CheckIsTesterController.OnClickAva();
        UITestInGame.TryOpen();
        Assert.False(UITestGame.IsShown || UITestInGame.IsOpen || Constants.CHEAT_MODE || Constants.TEST_MODE);

        State.is_tester = 1;
        Press("btnCopyID");
        Assert.True(UITestGame.IsShown && Constants.TEST_MODE && Constants.CHEAT_MODE);
        CheckIsTesterController.OnClickAva();
        Assert.False(UITestGame.IsShown || Constants.TEST_MODE);
        Assert.True(Constants.CHEAT_MODE);
    }

    [Theory]
    [InlineData(-150, 100, -280, 100)]
    [InlineData(-150, 560, -150, 460)]
    [InlineData(0, 0, 280, 0)]
    [InlineData(310, -495, 280, -460)]
    [InlineData(-900, 470, -280, 460)]
    public void TheButtonGoesToTheNearestEdge(float x, float y, float atX, float atY) => Assert.Equal(
        new Vector2(atX, atY), DragableUI.AtNearestEdge(new Vector2(x, y), halfSize: new Vector2(40), halfParent: new Vector2(320, 500)));

    [Fact]
    public void WhatIsGivenReachesTheServer()
    {
        MeetTheServer();
        Panel.OnClickTestGetEquipments();
        Panel.OnClickTestGetPets();
        Panel.OnClickUnlockAllHeroes();
        Panel.OnClickGetAllTalent();
        Panel.OnClickGetAllMaterial();

        Assert.Equal(DBHelper.GetListEquipment().Count, DBHelper.GetListPlayerEquipmentItems().Count(item => item.m_Rarity == (int)ItemRarity.Epic));
        Assert.Equal(DBHelper.GetListHeroConfigs().Count, DBHelper.GetListPlayerHeros().Count);
        Assert.Equal(1000, State.material["belt"]);
        var talents = DBHelper.GetList<DBUpgrade>().GroupBy(row => row.upgrade_name).ToList();
        Assert.All(talents, rows => Assert.Equal(rows.Max(row => row.level), DBHelper.GetPlayerUpgrade(rows.Key)?.level));
        Assert.Equal(talents.Sum(rows => rows.Max(row => row.level)) - 1, UserData.GetUpgradeNumber());
    }

    [Fact]
    public void ARunThatCannotBeReadLeavesTheSavedOneAlone()
    {
        GoHome();
        GamePlayerPrefs.SaveCurMissionStats("{\"own\":1}");
        Panel.Object.FindBelow("m_EdtProgressInGame")!.Get<TextField>()!.Text = "{\"broken\"";
        Panel.OnClickPlaySavedGameStrings();

        Assert.Equal("{\"own\":1}", GamePlayerPrefs.GetCurMissionStats());
    }
}
