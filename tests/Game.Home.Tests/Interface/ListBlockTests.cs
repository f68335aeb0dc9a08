/*
 * Checks how texts take in values, how a scan of source code reports text keys and asset paths
 * that lead nowhere, how tabs answer clicks and keys, and how lists reuse their cells. The scans
 * get code as plain strings and return what is missing. Tests of controls build a small dialog
 * from markup with InDialog, act on it, and let frames pass before they read the result.
 */
using Gildrun.Core;
using Gildrun.DevTools;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>Texts with values, tabs and short lists.</summary>
public sealed class ListBlockTests : PointerTest
{
    [Fact]
    public void ValuesFillEveryKindOfGapAndAreNotFilledThemselves()
    {
        // The first value looks like a gap itself. If gaps were filled one after another in the
        // growing text, this would end as "Lv. 2.5/2.5".
        Assert.Equal("Lv. {1}/2.5", Texts.Of("Common/level_of", "{1}", 2.5f));
        // Numbered and named gaps mix in one call: 3 goes by its position, Mira by the name HERO.
        Assert.Equal("Watch 3 ads here, and Mira will join you.", Texts.Of("Hero/offer_ad_hero_desc", 3, ("HERO", "Mira")));
        Assert.Contains("get 80% of", Texts.Of("Equipment/level_down_desc", 80));
        // A gap without a value stays visible as {1} and does not throw.
        Assert.Equal("Lv. 3/{1}", Texts.Of("Common/level_of", 3));
    }

    [Fact]
    public void AMissingTextShowsItsKeyAndIsAnError()
    {
        Assert.Equal("Shop/no_such_text", Texts.Of("Shop/no_such_text"));
        InDialog("<Label/>").GetInChildren<Label>()!.SetTerm("Home/nor_this");
        Frames();

        ExpectError("Shop/no_such_text");
        ExpectError("Home/nor_this");
    }

    /// <summary>
    /// An empty second argument means that nothing may be reported. That covers keys completed at
    /// run time, by interpolation or by joining, and asset paths that merely look like keys. A bare
    /// key is joined with its category, so "level_of" with LanguageCategory.Shop is looked up as
    /// Shop/level_of.
    /// </summary>
    [Theory]
    [InlineData("""Toast.Show(GetLocalizeShort("Shop/no_such_text"));""", "Shop/no_such_text")]
    [InlineData("""GetLocalizeShort("level_of", LanguageCategory.Shop)""", "Shop/level_of")]
    [InlineData("""label.Term = won ? "Common/claim" : "Common/clam";""", "Common/clam")]
    [InlineData("""Texts.Of("Comon/level_of", 1, 2)""", "Comon/level_of")]
    [InlineData("""GetLocalizeShort("level_of", "Common") + Texts.Of($"Home/WORLD_{world}") + Texts.Of("Home/WORLD_" + world)""", "")]
    [InlineData("""LoadImage("Perk/Boomerang"); Load("Prefabs/UI/Toast");""", "")]
    public void TheBuildFindsAKeyThatNoTextHas(string code, string missing) =>
        Assert.Equal(missing, string.Join(' ', CodeWordCheck.MissingTexts(code)));

    /// <summary>
    /// Both branches of a condition and each argument are checked, and several misses come back in
    /// the order of the code. Paths finished at run time are let through, even when their fixed
    /// start names no asset.
    /// </summary>
    [Theory]
    [InlineData("""Assets.Load<Picture>(isOwn ? "Images/ui/lock" : "Images/ui/lok")""", "Images/ui/lok")]
    [InlineData("""Template.Find("Prefabs/UI/Perk/NoSuchRow"); Load("Controls/row/plain", "Controls/row/plane")""", "Prefabs/UI/Perk/NoSuchRow Controls/row/plane")]
    [InlineData("""Play("Sounds/sfx_click", "Sounds/sfx_clik")""", "Sounds/sfx_clik")]
    [InlineData("""const string Gear = "Images/Gears/"; Load($"Images/Gears/{name}") ?? Load("Images/Gears/none" + name)""", "")]
    public void TheBuildFindsAPathThatLeadsNowhere(string code, string missing) =>
        Assert.Equal(missing, string.Join(' ', CodeWordCheck.MissingAssets(code)));

    [Fact]
    public void TabsTurnTheirPagesAndALockedOneSaysWhy()
    {
        var screen = InDialog("""
            <Tabs><Tab page="First"/><Tab page="Second"/><Tab/></Tabs>
            <Rect name="First"/>
            <Rect name="Second"/>
            """);
        var tabs = screen.GetInChildren<ButtonTabHolder>()!;
        List<int> told = [];
        tabs.OnTabSelected = told.Add;
        tabs.SetTab(1);
        tabs[2].SetLock("Tomorrow");
        Frames(2);
        Assert.Equal((false, true), (screen.Find("First")!.Active, screen.Find("Second")!.Active));

        Click(tabs[0]);
        Click(tabs[2]);

        // SetTab reports 1 and the click on the first tab reports 0; the click on the locked tab
        // reports nothing and leaves the page as it was.
        Assert.Equal([1, 0], told);
        Assert.Equal((true, false), (screen.Find("First")!.Active, screen.Find("Second")!.Active));
        Assert.Equal(0, tabs.Get<ToggleGroup>()!.Chosen);
        Assert.Equal("Tomorrow", Toast.instance?.Object.GetInChildren<Label>()?.Text);
    }

    [Fact]
    public void TheKeysStepThroughTheInnerTabsBeforeTheOuterOnes()
    {
        var screen = InDialog("""
            <Tabs name="Outer"><Tab/><Tab/></Tabs>
            <Tabs name="Inner" y="200"><Tab/><Tab/><Tab/><Tab/></Tabs>
            """);
        ButtonTabHolder outer = screen.Find("Outer")!.Get<ButtonTabHolder>()!, inner = screen.Find("Inner")!.Get<ButtonTabHolder>()!;
        inner[1].SetLock("Tomorrow");
        inner[3].Hide();
        Frames();

        List<(int, int)> steps = [];
        foreach (var key in (Key[])[Key.E, Key.PadR, Key.Q, Key.PadL])
        {
            Controls.Tap(key);
            Frames(2);
            steps.Add((outer.selectedTab, inner.selectedTab));
        }

        // E passes the locked inner tab 1 and lands on 2. Tab 3 is hidden, so the inner row is at
        // its end and PadR moves the outer one to 1. Q takes the inner row back to 0, again past
        // the lock, and PadL then has just the outer row left to move.
        Assert.Equal([(0, 2), (1, 2), (1, 0), (0, 0)], steps);
    }

    [Fact]
    public void TabsFromAListKeepTheirBadgesApartFromTheirCaptions()
    {
        var tabs = InDialog("""<Tabs><Tab active="false"/></Tabs>""").GetInChildren<ButtonTabHolder>()!;
        tabs.Get<Layout>()!.SetItems([0, 1, 2], (ButtonTab tab, int day) =>
        {
            tab.Badge.SetCount(day * 60);
            tab.SetValue($"Day {day}", day);
        });
        Frames(2);
        Click(tabs[2]);

        Assert.Equal(2, tabs.selectedTab);
        // The badge counts are 0, 60 and 120: zero shows no label, and 120 is capped at 99.
        // SetValue runs after SetCount, so a caption written into the badge's label would show
        // here.
        Assert.Equal(["Day 0", "Day 1", "60", "Day 2", "99"], tabs.Object.GetAllInChildren<Label>().Select(label => label.Text));
    }

    [Fact]
    public void AShortListUsesItsCellsAgainAndHidesTheSpareOnes()
    {
        var column = InDialog("""<Column gap="0"><Label height="40" active="false"/></Column>""").GetInChildren<Column>()!;
        List<Label> Show(params string[] words) => column.SetItems(words, (Label cell, string word) => cell.Text = word);

        var first = Show("a", "b", "c")[0];
        // Fewer words must not build new cells: "d" lands in the very cell that held "a".
        Assert.Same(first, Show("d")[0]);
        Show("e", "f");
        Frames();

        Assert.Equal(["e", "f"], column.Object.GetAllInChildren<Label>().Select(label => label.Text));
        // Two cells of 40 with no gap make 80, so the third cell, now spare, takes up no room.
        Assert.Equal(80, column.Rect.Height);
    }
}
