using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>One popup, filled as a player would meet it: for <c>show</c>, <c>sheet popups</c> and the test of all popups.</summary>
public sealed record Sample(string Feature, Type Popup, Action Open)
{
    /// <summary>Tells several samples of one popup apart: a tab, or a state.</summary>
    public string? Variant { get; init; }

    /// <summary>The world that the player has reached, with all that belongs to it; without one he is new.</summary>
    public int? World { get; init; }

    /// <summary>Gives the player what the popup needs, once, before it opens.</summary>
    public Action? Prepare { get; init; }

    /// <summary>After that, for what needs the server: joining a clan.</summary>
    public Func<Task>? PrepareOnline { get; init; }

    /// <summary>It opens over a run of the first world.</summary>
    public bool InBattle { get; init; }

    /// <summary>No key closes it, by design: the game does.</summary>
    public bool ClosedByGame { get; init; }

    /// <summary>How long it takes until all of it stands.</summary>
    public float Seconds { get; init; } = 1;

    /// <summary>"PopupStamina", or with a variant "PopupDailyQuest.Weekly".</summary>
    public string Name => Variant is null ? Popup.Name : $"{Popup.Name}.{Variant}";

    public string FullName => $"{Feature}/{Name}";

    /// <summary>The popup, while it shows.</summary>
    public Popup? Shown => PopupManager.Showing.LastOrDefault(Popup.IsInstanceOfType);

    /// <summary>Starts the game for its player, up to the moment at which the popup can open.</summary>
    public async Task SetStage()
    {
        await StartUp.MakeReady();
        UserData.SaveIsFinishTut(true);
        if (World is { } world) await new Reach(world).Give();
        Prepare?.Invoke();
        if (PrepareOnline is not null)
        {
            await Reach.SignUp();
            await PrepareOnline();
        }
        if (InBattle) await EnterBattle();
    }

    /// <summary>Opens the popup in a language, and waits until it stands.</summary>
    public async Task Show(string language)
    {
        LanguageUtils.SetLanguage(language);
        Open();
        await Later.RealSeconds(Seconds);
    }

    static async Task EnterBattle()
    {
        SceneHome.StartMissionStoryMode(DBHelper.GetListWorldStorys()[0]);
        while (InGameManager.Battle is not { MISSION_STARTED: true } || ScreenLoading.IsOpen)
        {
            PopupNewPerks.instance?.Hide();
            PopupMissionObjective.instance?.Hide();
            await Later.RealSeconds(0);
        }
    }
}
