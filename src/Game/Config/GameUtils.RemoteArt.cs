/*
 * Picks the pictures for shop items, offers, gear, weapons, missions and events. The public
 * loaders turn an item or a name code into a path, and most hand it to ShowArt, which derives the
 * game's path and the server's address from it and calls LoadImageOrUrl. ShowBanner comes before
 * ShowArt where a missing local banner needs a substitute. Gear and season tokens call
 * LoadImageOrUrl directly, since gear brings a default picture and tokens have no local path.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Config;

// Art of which the assets server may have a newer copy: the game's own is shown at once, and a RemoteImage fetches the other.
public static partial class GameUtils
{
    const string OfferIcons = "Shop/Offer/Icon/";
    const string OfferBanners = "Shop/Offer/ItemBG/";
    const string UsualOfferBanner = OfferBanners + "chapter_banner_green";
    const string UsualPackBanner = "Shop/LimitedOffer/ItemBG/pack_gold";

    /// <summary>
    /// Each value starts with a slash and carries its extension, because it is appended straight to
    /// "theme": Acorn ends in "/images/season_event/theme/autumn/token_autumn.png".
    /// </summary>
    static readonly Dictionary<SeasonEventType, string> s_SeasonTokens = new()
    {
        [SeasonEventType.Acorn] = "/autumn/token_autumn.png",
        [SeasonEventType.Holiday] = "/holiday/summer_holiday_event_token.png",
        [SeasonEventType.Pirate] = "/Pirate/event_pirate_token.png",
        [SeasonEventType.Xmas] = "/Xmas/event_Xmas_token.png",
        [SeasonEventType.Winter] = "/winter/event_winter_token.png",
        [SeasonEventType.LunarNewYear] = "/Lunar_New_Year/event_Lunar_New_Year_token.png",
        [SeasonEventType.Halloween] = "/HLW_2023/event_HLW_2023_token.png",
    };

    /// <summary>Shows the picture at a path, else the default. The callback hears of that picture, and again of the server's.</summary>
    public static void LoadImageOrUrl(
        SceneObject target, string? path, string url, Picture? defaultSprite = null, Action<bool>? callback = null)
    {
        var own = LoadImage(path);
        // A target without a RemoteImage shows the local picture and nothing is fetched for it.
        var remote = target.Get<RemoteImage>();
        if ((own ?? defaultSprite) is { } shown)
        {
            target.Get<Image>()?.Picture = shown;
            remote?.OwnPicture = shown;
        }
        // A default picture is not reported, so a caller can tell it from the real one. This call
        // happens before LoadImageOrUrl returns, and the same callback then goes to the fetch, so
        // it must bear being called more than once.
        if (own is not null) callback?.Invoke(true);
        remote?.LoadImageFromURL(url, 0, callback);
    }

    /// <summary>
    /// The server's folder is written in lower case here, so its path is passed explicitly instead
    /// of being taken from the game's.
    /// </summary>
    public static void LoadShopItemBg(SceneObject target, DBShopItem item) =>
        ShowArt(target, $"Shop/{item.name_code}", $"shop/{item.name_code}");

    public static void LoadShopItemThumb(SceneObject target, DBShopItem item) => LoadShopItemBg(target, item);

    public static void LoadShopOfferIcon(SceneObject target, DBShopItem item)
    {
        // An empty menu_icon gives "Shop/Offer/Icon/ic_offer_default" in the game and
        // "Shop/ic_offer_default.png" on the server.
        string name = item.data.menu_icon is "" ? "ic_offer_default" : item.data.menu_icon;
        ShowArt(target, OfferIcons + name, $"Shop/{name}");
    }

    public static void LoadShopOfferItemBG(SceneObject target, DBShopItem item, Action<bool>? callback = null)
    {
        // The prefix "bg_" is put before the usual name too. An empty bg_img therefore asks for
        // "bg_chapter_banner_green", and only when the game lacks that does ShowBanner take
        // UsualOfferBanner, which has no prefix.
        string name = item.data.bg_img is "" ? "chapter_banner_green" : item.data.bg_img;
        ShowBanner(target, $"{OfferBanners}bg_{name}", UsualOfferBanner, callback);
    }

    public static void LoadHomeOfferIcon(SceneObject target, DBShopItem item) => LoadHomeOfferIcon(target, item.name_code);

    public static void LoadHomeOfferIcon(SceneObject target, string nameCode) => ShowArt(target, $"{OfferIcons}ic_{nameCode}");

    /// <summary>
    /// Looks only at the game's own images; a banner that exists just on the server counts as
    /// missing.
    /// </summary>
    public static bool HasHomeOfferItemBG(string nameCode) => LoadImage($"Images/{OfferBanners}bg_{nameCode}") is not null;

    public static void LoadHomeOfferItemBG(SceneObject target, DBShopItem item) => LoadHomeOfferItemBG(target, item.name_code);

    public static void LoadHomeOfferItemBG(SceneObject target, string? nameCode)
    {
        // Without a name the target keeps whatever it shows now.
        if (!string.IsNullOrEmpty(nameCode)) ShowBanner(target, $"{OfferBanners}bg_{nameCode}", UsualOfferBanner);
    }

    public static void LoadLimitedOfferItemBG(SceneObject target, DBShopItem item) =>
        ShowBanner(target, $"Shop/LimitedOffer/ItemBG/{item.data.bg_img}", UsualPackBanner);

    public static void LoadSeasonEventSpecialOfferItemBG(SceneObject target, DBShopItem item) =>
        ShowBanner(target, $"Shop/SeasonEvent/SpecialOfferItemBG/{item.data.bg_img}", UsualPackBanner);

    /// <summary>The target's child "icon_loading" shows until there is a picture of the piece itself.</summary>
    public static void LoadGearImage(SceneObject target, string nameCode, GearType slot)
    {
        // The icon goes on before the load starts, because a local picture calls back at once;
        // switched on afterwards, it would cover a finished picture.
        var busy = target.Find("icon_loading");
        busy?.SetActive(true);
        LoadImageOrUrl(target, $"Images/Gears/{nameCode}", ArtUrl($"Gears/{nameCode}"), LoadDefaultGearSprite(slot), isShown =>
        {
            // The default picture for the slot does not call back, so the icon stays over it until
            // the piece's own picture is reported with true.
            if (isShown && busy != null) busy.SetActive(false);
        });
    }

    public static void LoadWeaponImage(SceneObject target, string nameCode) => ShowArt(target, $"Weapons/{nameCode}");

    public static void LoadWeaponDemoImage(SceneObject target, string nameCode, Action<bool>? callback = null) =>
        ShowArt(target, $"Weapon_Demo/demo_weapon_{nameCode}", callback: callback);

    public static void LoadSurvivalImage(SceneObject target, string name) => ShowArt(target, $"Survival/{name}");

    public static void LoadStrikeImage(SceneObject target, string name) => ShowArt(target, $"Strike/{name}");

    public static void LoadChallengePackImage(SceneObject target, int pack) => ShowChallengeArt(target, $"challenge_pack_{pack}");

    public static void LoadChallengeMissionImage(SceneObject target, int pack, int num) =>
        ShowChallengeArt(target, $"challenge_mission_{pack}_{num}");

    public static void LoadEventImage(SceneObject target, string nameCode) => ShowArt(target, $"Event/bg_event_{nameCode}");

    public static void LoadEventShopImage(SceneObject target, string nameCode) => ShowArt(target, $"Event/event_store_icon_{nameCode}");

    /// <summary>
    /// The server keeps this icon under a longer name: "x" is "Event/x" in the game and
    /// "Event/event_store_icon_x_small.png" on the server.
    /// </summary>
    public static void LoadIconSpecial(SceneObject target, string nameCode) =>
        ShowArt(target, $"Event/{nameCode}", $"Event/event_store_icon_{nameCode}_small");

    public static void LoadHomeNoticeIcon(SceneObject target, string imgName) =>
        ShowArt(target, $"Event/{imgName}", $"home_notice/{imgName}");

    public static void LoadCharacterImage(SceneObject target, string nameCode) =>
        ShowArt(target, $"Tutorial/Character/{nameCode}", $"Character/{nameCode}");

    public static void LoadToken(SceneObject target, string tokenName)
    {
        // The configuration can rename a token; the key doubles as the fallback, so "abc" without
        // an entry becomes "token_abc" in both paths.
        string name = DBHelper.GetConfigString($"token_{tokenName}", $"token_{tokenName}");
        ShowArt(target, $"Event/{name}", $"Token/{name}");
    }

    public static void LoadSeasonEventTokenIcon(SceneObject target, SeasonEventType theme) =>
        LoadImageOrUrl(target, null, $"{APIService.ASSETS_ENDPOINT}/images/season_event/theme{s_SeasonTokens.GetValueOrDefault(theme)}");

    /// <summary>
    /// The same name lies in "Challenge" in the game but in "Challenge2" on the server; pack 2,
    /// mission 5 is "challenge_mission_2_5" in both.
    /// </summary>
    static void ShowChallengeArt(SceneObject target, string name) => ShowArt(target, $"Challenge/{name}", $"Challenge2/{name}");

    /// <summary>
    /// The server is asked for the wanted banner even when the game shows the substitute, so art
    /// that was not shipped can still arrive. "Images/" is added only for the test, since ShowArt
    /// adds it again by itself.
    /// </summary>
    static void ShowBanner(SceneObject target, string path, string otherwise, Action<bool>? callback = null) =>
        ShowArt(target, LoadImage($"Images/{path}") is null ? otherwise : path, path, callback);

    /// <summary>Both paths start inside the folder of images; unless the server's is given, it is the same as the game's.</summary>
    static void ShowArt(SceneObject target, string path, string? onServer = null, Action<bool>? callback = null) =>
        LoadImageOrUrl(target, $"Images/{path}", ArtUrl(onServer ?? path), null, callback);

    /// <summary>
    /// Only addresses carry ".png"; paths inside the game are written without an extension.
    /// </summary>
    static string ArtUrl(string path) => $"{APIService.ASSETS_ENDPOINT}/images/{path}.png";
}
