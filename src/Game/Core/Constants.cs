/*
 * Holds compile-time limits and defaults, flags fixed once the class is initialised, and six
 * switches that can be set while the game runs. USE_ASSET_BUNDLE stores nothing: it asks the
 * current ServerLink at each read, so its answer can change. Reset puts the six switches back to
 * false together.
 */
using Gildrun.Net;

namespace Gildrun.Core;

/// <summary>The build's fixed numbers, and the switches that testers flip while the game runs.</summary>
public static class Constants
{
    public const int CONFIG_VERSION = 53;
    public const int CLIENT_VERSION = 4;
    public const int BUILD_NUMBER = 1;

    public const string DEFAULT_CLAN_AVATAR_NAME = "clan_icon_bear";
    public const string DEFAULT_CLAN_AVATAR_FRAME = "clan_frame_green";
    public const string INFINITY_SYNTAX = "∞";

    public const int MAX_WORLD = 42;
    public const int MAX_WORLD_GOLD = 3;
    public const int MAX_DAILY_CHALLENGE_STAGE = 8;
    public const int MAX_WORLD_EVENT = 3;
    public const int MAX_WORLD_ENDLESS_MAP = 5;

    public static readonly bool TEST_EVENT = false;
    public static readonly bool TEST_LOCAL_DATA = false;
    public static readonly bool TEST_ASSETBUNDLE_LOCAL = false;
    public static readonly bool ENABLE_ADJUST = false;
    public static readonly bool ENABLE_APPSFLYER = true;

    /// <summary>Whether the first scene waits until the server's bundles are here.</summary>
    public static bool USE_ASSET_BUNDLE => ServerLink.Current.WaitForBundles;

    /// <summary>
    /// MyMiniProfiler reads this at each Show, so its counters can appear for someone who is no
    /// tester.
    /// </summary>
    public static bool TEST_MODE { get; set; }
    public static bool SHOW_LOG { get; set; }
    public static bool SHOW_FPS { get; set; }
    public static bool ENABLE_ALL_FEATURES { get; set; }
    public static bool TEST_SHOP_ITEM { get; set; }
    public static bool CHEAT_MODE { get; set; }

    /// <summary>
    /// A switch added above but left out of this chain would keep its value through a reset.
    /// </summary>
    [OnReset]
    static void Reset() => TEST_MODE = SHOW_LOG = SHOW_FPS = ENABLE_ALL_FEATURES = TEST_SHOP_ITEM = CHEAT_MODE = false;
}
