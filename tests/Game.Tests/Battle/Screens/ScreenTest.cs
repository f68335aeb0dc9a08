using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes.Perks;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data.Access;
using Gildrun.Data.Store.Tables.Battle;
using Gildrun.Data.Store.Tables.Core;
using Gildrun.Services.AdsLogin;
using Gildrun.UI.Popups;

namespace Gildrun.Tests.Battle.Screens;

/// <summary>A battle whose popups are used as a player uses them: by the pointer, on what can be seen.</summary>
public abstract class ScreenTest : BattleTest
{
    protected static bool BattleRuns => !InGameManager.IS_PAUSE && Clock.Scale > 0;

    protected static bool IsHome => SceneConfig.GetCurScene() == SceneConfig.SCENE_HOME;

    protected static T Part<T>(string name) where T : Component =>
        PopupManager.Top?.Object.FindBelow(name)?.Get<T>() ?? throw new InvalidOperationException($"The top popup has no {name}");

    protected static bool Shows(string name) => Part<Rect>(name).IsLive;

    protected static void Click(string name) => Click(Part<Rect>(name));

    protected static void Click(Component control)
    {
        Assert.True(Controls.Click(control), $"{control.Object.Name} cannot be clicked");
        Frames(2);
    }

    protected static void Tap(Key key)
    {
        Controls.Tap(key);
        Frames(2);
    }

    /// <summary>Clicks a button that costs a card, and watches the card to its end or leaves it early.</summary>
    protected static void WatchCard(string button, bool toItsEnd = true)
    {
        Click(button);
        Assert.True(PopupAdCard.IsOpen);
        Seconds(toItsEnd ? PopupAdCard.Seconds + 0.5f : 1);
        Click(toItsEnd ? "m_BtnTake" : "BtnClose");
        if (!toItsEnd) Click("m_BtnLeft");
    }

    protected static void Tune(string name, string value)
    {
        var rows = DBHelper.GetList<DBGameConfig>();
        Assert.Single(rows, row => row.name == name).value = value;
    }

    protected static PerkModel Perk(PerkType type) => Assert.Single(RunData.m_ListAllPerks, perk => perk.m_PerkName == type);

    protected static int LevelOf(PerkModel perk) => PerkUtils.Held(perk.m_PerkName)?.currentStacking ?? 0;

    protected static int LevelsHeld() => RunData.m_ListPerks.Concat(RunData.m_ListPassivePerks).Sum(perk => perk.currentStacking);

    protected static void BecomeVeteran() => State.play_story_mode_count = 5;
}
