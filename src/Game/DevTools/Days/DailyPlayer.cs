using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The steps of a player who takes what there is: unlike those of a tour, they do nothing where nothing waits.</summary>
public sealed class DailyPlayer(Tour tour)
{
    /// <summary>More presses than any screen has things to take: a button that goes on calling pays nothing.</summary>
    const int MostClaims = 160;

    /// <summary>Longer than the five rounds of a challenge. The tower goes on for longer than anybody has the time.</summary>
    const float LongestFight = 15 * 60;

    public Tour Tour => tour;

    /// <summary>Turns the world's card back to its face, if the challenge of the day is shown.</summary>
    public async Task TurnToStory()
    {
        if (SceneHome.instance?.m_CurBattleSubScreen == SceneHome.BattleSubScreen.DailyChallenge) await tour.Press("m_ToMainStoryBtn");
    }

    /// <summary>Goes to a tab of the home, and through whatever has waited for it there. Answers whether it is open.</summary>
    public async Task<bool> Enter(SceneHome.HomeSubScreen tab)
    {
        var door = HomeDoors.Tabs[(int)tab];
        if (!door.IsReady) return false;

        await tour.Press(door.Name);
        await tour.SettleAtHome();
        return SceneHome.instance?.m_CurHomeSubScreen == tab;
    }

    /// <summary>Goes through a feature's door, in the home or in More, if its badge calls. Answers whether he did.</summary>
    public async Task<bool> Answer<TPopup>(GameFeature feature) where TPopup : Popup =>
        HomeDoors.Of(feature)?.CountWaiting() > 0 && await Enter<TPopup>(feature);

    /// <summary>The same whatever the badge says, if the door is open.</summary>
    public async Task<bool> Enter<TPopup>(GameFeature feature) where TPopup : Popup =>
        HomeDoors.Of(feature) is { } door && await Enter<TPopup>(door);

    public async Task<bool> Enter<TPopup>(HomeDoor door) where TPopup : Popup
    {
        if (!door.IsReady) return false;

        if (!Tour.ReachableButtons().Any(button => button.Object.Name == door.Name)) await tour.Open<PopupMore>("btnMore");
        await tour.Press(door.Name);
        await ComeBackTo<TPopup>();
        return OnTop<TPopup>() is not null;
    }

    /// <summary>Scrolls to such a control of a page or tab, presses it and sees through what follows. Answers whether there was one.</summary>
    public async Task<bool> TryPress<TPlace>(Func<Pressable, bool> which) where TPlace : Component
    {
        if (!await PressFirst<TPlace>(which)) return false;

        await ComeBackTo<TPlace>();
        return true;
    }

    /// <summary>Merges all on a page.</summary>
    public Task MergeAll<TPage>() where TPage : Popup => Merge<TPage>("btnMergeAll");

    /// <summary>Merges also where he is asked about the levels of a second raised thing.</summary>
    public async Task Merge<TPage>(string button) where TPage : Popup
    {
        if (!await PressFirst<TPage>(control => control.Object.Name == button)) return;

        if (PopupGiveUp.IsOpen) await tour.Press("m_BtnLeft");
        await ComeBackTo<TPage>();
    }

    /// <inheritdoc cref="TryPress{TPlace}(Func{Pressable, bool})"/>
    public Task<bool> TryPress<TPlace>(string name) where TPlace : Component => TryPress<TPlace>(control => control.Object.Name == name);

    /// <summary>Presses such controls until none is left, and answers how many there were.</summary>
    public async Task<int> PressAll<TPlace>(Func<Pressable, bool> which) where TPlace : Component
    {
        int presses = 0;
        while (presses < MostClaims && await TryPress<TPlace>(which)) presses++;
        tour.Expect(presses < MostClaims, $"an end to the claims of {typeof(TPlace).Name}");
        return presses;
    }

    /// <summary>Presses a control that leads to another page, and answers whether that has opened.</summary>
    public async Task<bool> GoOn<TPlace, TNext>(Func<Pressable, bool> which) where TPlace : Component where TNext : Component
    {
        if (!await PressFirst<TPlace>(which)) return false;

        await ComeBackTo<TNext>();
        return OnTop<TNext>() is not null;
    }

    /// <inheritdoc cref="GoOn{TPlace, TNext}(Func{Pressable, bool})"/>
    public Task<bool> GoOn<TPlace, TNext>(string name) where TPlace : Component where TNext : Component =>
        GoOn<TPlace, TNext>(control => control.Object.Name == name);

    /// <summary>Presses what begins a fight, and fights until it or his patience ends. Answers whether there was one.</summary>
    public async Task<bool> Fight<TPlace>(Func<Pressable, bool> which) where TPlace : Component
    {
        if (!await TryPress<TPlace>(which)) return false;

        bool hasFought = false;
        float enough = Clock.RealTime + LongestFight;
        bool IsOver() => !InGameManager.IS_TO_GAME && !Scenes.IsChanging && InGameManager.Battle is null;

        await tour.LetBotPlay("the fight's end", () =>
        {
            hasFought |= Tour.IsFighting;
            return IsOver() || Tour.IsFighting && Clock.RealTime > enough;
        });
        if (!IsOver()) await tour.LeaveFight();
        await tour.LetBotPlay("the way out of the fight", IsOver);
        return hasFought;
    }

    /// <summary>Chooses the buttons of that name which are gold.</summary>
    public static Func<Pressable, bool> Gold(string name) => control => control.Object.Name == name && DailyTourLeg.IsClaim(control);

    /// <summary>Chooses the buttons of that name which are green.</summary>
    public static Func<Pressable, bool> Green(string name) =>
        control => control is Button { Look: "go", Interactable: true } && control.Object.Name == name;

    /// <summary>Chooses the controls whose name begins so and whose badge is shown.</summary>
    public static Func<Pressable, bool> Calling(string name) =>
        control => control.Object.Name.StartsWith(name, StringComparison.Ordinal) && IsMarked(control);

    /// <summary>Whether a control bears a badge, with a number or without.</summary>
    public static bool IsMarked(Pressable control) =>
        DailyTourLeg.Calls(control) || control.Object.Find("icon_notice") is { ActiveSelf: true };

    /// <summary>Chooses what costs nothing.</summary>
    public static bool IsFree(Pressable control) => control.Get<PriceButton>()?.Deal is { IsOpen: true, Price.Kind: PriceKind.Free };

    /// <summary>Chooses what he can pay with that.</summary>
    public static Func<Pressable, bool> Costing(RewardType type) => control =>
        control.Get<PriceButton>()?.Deal is { IsOpen: true, Missing: 0, Price: { Kind: PriceKind.Item, Item: var item } } && item == type;

    /// <summary>The place, unless something lies over it.</summary>
    static TPlace? OnTop<TPlace>() where TPlace : Component => SceneObject.FindAll<TPlace>().Find(
        place => place.IsLive && (Canvas.TopDialog is not { } dialog || place.Object.GetInParent<Canvas>() == dialog));

    async Task<bool> PressFirst<TPlace>(Func<Pressable, bool> which) where TPlace : Component
    {
        var control = OnTop<TPlace>()?.Object.GetAllInChildren<Pressable>().FirstOrDefault(which);
        if (control is null) return false;

        if (!Canvas.Reaches(control.Rect)) control.Object.GetInParent<ScrollView>()?.JumpTo(control.Rect);
        await tour.Press(control.Object.Name, other => other == control);
        return true;
    }

    // Rewards, a new level and lessons can follow each other with a gap, and some popups close with their last claim.
    async Task ComeBackTo<TPlace>() where TPlace : Component
    {
        static bool IsBack() => OnTop<TPlace>() is not null || !Tour.Shows<TPlace>();

        while (!IsBack())
        {
            await tour.LetBotPlay($"the way back to {typeof(TPlace).Name}", IsBack);
            await Later.RealSeconds(1);
        }
    }
}
