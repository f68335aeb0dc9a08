/*
 * Takes events and properties from the whole game and passes the enabled ones to the journal.
 * LogEvent sends an event, and a follow-up if ConversionLogCheck names one, through BaseLog2,
 * which remembers the name and calls Write to check, copy and store it. SetFirebaseUserProperty
 * keeps the last value of each property to tell a change from a repeat. Nothing is kept before
 * MyFirebase.Init has set m_FirebaseAvailable, so that call must come first.
 */
using System.Runtime.CompilerServices;

namespace Gildrun.Services;

/// <summary>Where every feature reports what the player does; what is enabled lands in the <see cref="EventJournal"/>.</summary>
public static partial class QLGameLog
{
    const int MaxPropertyLength = 36;
    const int FirstWindow = 5;

    static readonly List<string> s_LastEvents = [];
    static readonly Dictionary<string, string> s_Properties = [];

    /// <summary>How many of the latest events the property "last_event" names.</summary>
    public static int MAX_LAST_EVENT { get; set; } = FirstWindow;

    /// <summary>The events that are written to the log; the configuration may replace the set.</summary>
    public static IReadOnlySet<string> ENABLE_EVENTS { get; set; } = BuiltInEvents();

    /// <summary>Reports an event: <c>LogEvent(QLGameLogCode.run_start, ("world", 3))</c>. The data is copied at once.</summary>
    public static void LogEvent(string eventName, params ReadOnlySpan<(string Name, object? Value)> data)
    {
        if (!MyFirebase.m_FirebaseAvailable) return;

        BaseLog2(eventName, data);
        // The follow-up carries the same data and goes past this check, so it cannot lead to
        // another follow-up.
        if (ConversionLogCheck.CheckEvent(eventName) is { } followUp) BaseLog2(followUp, data);
    }

    /// <summary>
    /// A bare null fits both dictionary overloads; the priority picks this one, where the call
    /// would otherwise be ambiguous.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public static void LogEvent(string eventName, Dictionary<string, object>? customData) => LogEvent(eventName, Pairs(customData));

    public static void LogEvent(string eventName, Dictionary<string, string>? customData) => LogEvent(eventName, Pairs(customData));

    /// <summary>Writes an event without counting it or naming it among the latest.</summary>
    public static void FirebaseLogEvent(string name, Dictionary<string, string>? data) => Write(name, Pairs(data));

    /// <summary>Notes something about the player; a line is written when an enabled property changes.</summary>
    public static void SetFirebaseUserProperty(string key, string? value)
    {
        if (!MyFirebase.m_FirebaseAvailable || !UserProperty.ENABLE_PROPERTIES.Contains(key)) return;
        // Null is stored as an empty text. A key not noted yet compares as null, so its first
        // value is written even when it is empty.
        if (s_Properties.GetValueOrDefault(key) == (value ??= "")) return;

        s_Properties[key] = value;
        EventJournal.Add("property", key, [("value", value)]);
    }

    static void BaseLog2(string eventName, ReadOnlySpan<(string, object?)> data)
    {
        if (eventName is not (QLGameLogCode.log_time or QLGameLogCode.show_ad_network or QLGameLogCode.asset_change)) Remember(eventName);
        Write(eventName, data);
    }

    static void Write(string eventName, ReadOnlySpan<(string Name, object? Value)> data)
    {
        if (!MyFirebase.m_FirebaseAvailable || !ENABLE_EVENTS.Contains(eventName)) return;

        // A span may lie on the caller's stack and cannot be stored, so the journal gets an array
        // of its own. Values other than null, the listed numbers and text become text now, so an
        // enum is written by its name.
        var copy = data.ToArray();
        foreach (ref var entry in copy.AsSpan())
        {
            if (entry.Value is not (null or int or long or float or double or string)) entry.Value = entry.Value.ToString();
        }
        EventJournal.Add("event", eventName, copy);
    }

    static void Remember(string eventName)
    {
        s_LastEvents.Add(eventName);
        // Drops the oldest: with a limit of 3 and 4 names, one goes. A negative limit counts as 0;
        // otherwise RemoveRange would be asked for more than the list holds and throw.
        s_LastEvents.RemoveRange(0, Math.Max(0, s_LastEvents.Count - Math.Max(0, MAX_LAST_EVENT)));
        if (!UserProperty.ENABLE_PROPERTIES.Contains(UserProperty.LAST_EVENT)) return;

        string text = "";
        // Goes back from the newest and stops at the first name that does not fit, so the text
        // stays below 36 characters, newest last. Names of 9 and 11 make 21 with the bar; an older
        // one of 14 would make 36 and is left out.
        for (int i = s_LastEvents.Count - 1; i >= 0 && text.Length + s_LastEvents[i].Length + 1 < MaxPropertyLength; i--)
            text = text.Length == 0 ? s_LastEvents[i] : $"{s_LastEvents[i]}|{text}";
        SetFirebaseUserProperty(UserProperty.LAST_EVENT, text);
    }

    static (string, object?)[] Pairs<T>(Dictionary<string, T>? data) =>
        data is null || !MyFirebase.m_FirebaseAvailable ? [] : [.. data.Select(entry => (entry.Key, (object?)entry.Value))];

    static HashSet<string> BuiltInEvents()
    {
        int[] tutorials = [1, 2, 3, 4, 5, 6, 9, 12, 15, 17, 18, 19, 20, 21];
        return
        [
            "ad_impression", "campaign_details", "app_open", "segment_change", "tut_move_show", "tut_move_hide", "tut_skip_intro", "tut_show_intro",
            UserProperty.MATCH_START, UserProperty.MATCH_END, QLGameLogCode.asset_change, QLGameLogCode.select_perk,
            QLGameLogCode.run_start, QLGameLogCode.run_process, QLGameLogCode.run_complete,
            QLGameLogCode.ad_button_click, QLGameLogCode.ad_got_reward,
            QLGameLogCode.mini_event_purchase_click, QLGameLogCode.mini_event_progress_claim_chest,
            QLGameLogCode.mini_event_monopoly_open, QLGameLogCode.mini_event_monopoly_play,
            QLGameLogCode.mini_event_monopoly_select_dice_play, QLGameLogCode.mini_event_whack_a_mole_open,
            QLGameLogCode.mini_event_whack_a_mole_play, QLGameLogCode.mini_event_whack_a_mole_timesup,
            .. tutorials.Select(number => QLGameLogCode.tutorial_start_ + number),
            .. tutorials.Select(number => QLGameLogCode.tutorial_complete_ + number),
        ];
    }

    /// <summary>
    /// With the stored properties gone, the next value of each counts as a change and is written
    /// again.
    /// </summary>
    [OnReset]
    static void Reset()
    {
        s_LastEvents.Clear();
        s_Properties.Clear();
        MAX_LAST_EVENT = FirstWindow;
        ENABLE_EVENTS = BuiltInEvents();
    }
}
