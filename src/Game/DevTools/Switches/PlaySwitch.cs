/*
 * Plays one story world and reports its result and speed. Do starts the game within a Session, has
 * Launch ready the player and begin the mission, and gives the perks once there is a hero. Watch
 * then looks at the battle until the result screen opens or the bot's time is up, letting the bot
 * act and gathering figures in the fields. Report reads those fields and the run's own data, so it
 * must come last, while the result screen is still open.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Plays one run of a story world to its result, by the bot or by hand.</summary>
public sealed class PlaySwitch : Switch
{
    /// <summary>
    /// In seconds, so half an hour. It limits the bot only; a run by hand may last as long as it
    /// likes.
    /// </summary>
    const float LongestRun = 30 * 60;
    const float LongestSignUp = 20;

    /// <summary>Frames before this one of the run still pay for code that runs for the first time.</summary>
    const int WarmUpFrames = 600;

    readonly Timings m_Update = new(expected: 60_000);
    readonly List<string> m_PopupFrames = [];
    bool m_Won;
    /// <summary>
    /// Bytes summed over the measured frames only; Report divides them by the number of those
    /// frames.
    /// </summary>
    long m_Garbage;
    int m_MostEnemies;
    float m_GameSeconds;

    protected override string Usage =>
        "play story:WORLD [--bot [--still]] [--seed N] [--fast] [--gear LEVEL] [--load]"
        + $" {Outfit.Options} {HeldPerks.Options} [--shots DIR [--every SECONDS]] [--width W --height H]";

    protected override Outcome Do(Arguments arguments)
    {
        // The word must have exactly two parts: "story:3" gives world 3, while "story", "story:x"
        // and "story:1:2" are refused.
        if (arguments.Word(1)?.Split(':') is not ["story", var number] || !int.TryParse(number, out int world))
            throw new UsageException("Name the run, as in story:1");
        if (arguments.Has("fast") && !arguments.Has("bot")) throw new UsageException("Only the bot can play --fast");

        var session = new Session(arguments);
        return session.Play(async () =>
        {
            await StartUp.MakeReady();
            var perks = new HeldPerks(arguments);
            await Launch(world, arguments);
            await Later.Until(() => InGameManager.Hero is not null);
            perks.Give();
            var bot = arguments.Has("bot") ? new Bot { StandsStill = arguments.Has("still") } : null;
            await Watch(session, bot, arguments.Number("every", 5f));
            return Report(arguments.Has("load"));
        });
    }

    // World 1 is played as by a newcomer; any other as by someone whom the server knows, who has just won and wears his first loot.
    static async Task Launch(int world, Arguments arguments)
    {
        var config = world <= GameUtils.GetMaxWorldConfig() ? DBHelper.GetWorldByIndex(world) : null;
        // The exception leaves through the script's task and Session.Play, so Switch.Run still
        // answers it with the usage lines.
        if (config is null) throw new UsageException($"There is no world {world} to play");

        if (arguments.Has("gear")) Outfit.Wear(arguments.Number("gear", 1));
        // A world that the player has already reached needs none of this, and his progress stays
        // as it is.
        if (world > UserData.GetBestWorld())
        {
            await Later.Until(() => !string.IsNullOrEmpty(APIHelper.GetPlayerToken())).Within(LongestSignUp);
            UserData.SetBestWorld(world);
            UserData.SaveIsFinishTut(true);
            DBHelper.State.count_seri_win = 1;
            OfflineLogic.GetRewardGacha("FirstDrop", nameof(PlaySwitch));
            Valet.Dress();
        }
        Outfit.Give(arguments);
        SceneHome.StartMissionStoryMode(config);
    }

    async Task Watch(Session session, Bot? bot, float shotEvery)
    {
        // The end of the mission is only announced by a message, so this must listen before the
        // wait begins. Without the message a finished run counts as lost.
        Messages.Observe(this, NotificationKey.OnMissionComplete, () => m_Won = true);
        PopupManager.Shown += popup => MeasureOpening(popup).Forget("Measuring a popup");
        float nextShot = Clock.RealTime + shotEvery;
        int frames = 0;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        await Later.Until(() =>
        {
            bool isFighting = InGameManager.Battle is { MISSION_STARTED: true, IS_ENDED_GAME: false } && !InGameManager.IS_PAUSE;
            // Only frames of unpaused fighting are counted, so the first one measured is the 601st
            // of these. The bytes are those allocated since the end of the last check.
            if (isFighting && ++frames > WarmUpFrames) Measure(GC.GetAllocatedBytesForCurrentThread() - allocated);
            if (isFighting) m_GameSeconds += Clock.Delta;
            if (Clock.RealTime >= nextShot)
            {
                // The next shot is timed from now and not from when this one was due, so a long
                // frame is not followed by a burst of shots.
                nextShot = Clock.RealTime + shotEvery;
                session.Shoot("battle");
            }

            bool isOver = UIMissionComplete.IsOpen || bot is not null && Clock.RealTime > LongestRun;
            if (!isOver) bot?.Act();
            // Taken last, so that what the shot and the bot allocate in this check is not charged
            // to the game.
            allocated = GC.GetAllocatedBytesForCurrentThread();
            return isOver;
        });
        await Later.RealSeconds(3);
        session.Shoot("result");
    }

    // A frame's figures are there when it has ended.
    async Task MeasureOpening(Popup popup)
    {
        // The frame's number is kept first, because the figures of the opening frame can be read
        // only once the number has moved on.
        long frame = Clock.Frame;
        await Later.Until(() => Clock.Frame > frame);
        var update = Stage.UpdateMilliseconds;
        var draw = Window.DrawMilliseconds;
        // Update comes before draw, both in milliseconds, as in "2.0+3.5"; the invariant culture
        // keeps the decimal point on every machine.
        m_PopupFrames.Add(FormattableString.Invariant($"{popup.GetType().Name} {update:0.0}+{draw:0.0}"));
    }

    void Measure(long garbage)
    {
        m_Update.Add(Stage.UpdateMilliseconds);
        m_Garbage += garbage;
        m_MostEnemies = Math.Max(m_MostEnemies, InGameManager.Battle?.m_ListEnemies.Count ?? 0);
    }

    /// <summary>
    /// Without a result screen the run is "stuck" and the switch fails. A lost run is a success all
    /// the same, since it was played to its end.
    /// </summary>
    Outcome Report(bool withLoad)
    {
        var run = GameDataManager.getInstance();
        var report = new Dictionary<string, object>
        {
            ["result"] = !UIMissionComplete.IsOpen ? "stuck" : m_Won ? "win" : "lose",
            ["game_seconds"] = Math.Round(m_GameSeconds, 1),
            ["kills"] = run.m_KilledEnemiesTotal,
            ["level"] = run.m_Level,
            ["perks"] = run.m_ListPerks.Concat(run.m_ListPassivePerks).Select(perk => $"{perk.m_PerkName} {perk.currentStacking}")
                .ToArray(),
            ["hero"] = run.m_CurHero?.m_NameCode ?? "",
            ["weapon"] = run.m_CurHero?.m_Weapon.m_NameCode ?? "",
            ["damage"] = run.m_DmgPerkCounter.OrderByDescending(dealt => dealt.Value)
                .ToDictionary(dealt => $"{dealt.Key}", dealt => (long)dealt.Value),
            ["gold"] = (long)run.m_CoinCollected,
            ["frames"] = Clock.Frame,
            ["update_ms_p99"] = m_Update.P99,
        };
        if (withLoad)
        {
            report["most_enemies"] = m_MostEnemies;
            // A run that ends within the warm-up has no measured frames, and the 1 keeps this from
            // dividing by zero. With 1,000,000 bytes over 400 frames it gives 2500.
            report["garbage_bytes_per_frame"] = m_Garbage / Math.Max(1, m_Update.Count);
            report["update_ms_most"] = m_Update.Most;
            report["popup_update_and_draw_ms"] = m_PopupFrames;
        }
        return new Outcome(UIMissionComplete.IsOpen, report);
    }
}
