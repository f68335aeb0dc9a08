/*
 * Holds the settings of one season event as plain fields, with a few small queries on top.
 * Normalize fills an empty game list, so that HasMiniGame can then find at least one game, and the
 * name getters treat empty text as missing, handing back null or a fallback.
 */
using Gildrun.Data;

namespace Gildrun.Config;

/// <summary>A season event: when it runs, how it looks and which games it holds.</summary>
public sealed class SeasonEventConfigModel
{
    public string _EventCode = "";
    public string? _EventActivity, _EventName;
    public int _EventNumber;
    public DateTime _StartDate, _EndDate, _ShowDate, _HideDate;

    /// <summary>The start of the festival after this one; null while it is not known.</summary>
    public DateTime? _NextStart;
    public string? _TokenIc, _TokenImg, _X2TokenIc, _LotteryTicketIc, _HomeIc, _CoinImg;
    public string? _CenterBarImg, _OfferHeaderImg, _TopBgImg, _BotBgImg, _PopupBGImg;
    public string? _BattleMap, _BattleMode, _SpinBG, _PerkSkin, _EnemySkin;
    public bool _CustomMinigameTheme;
    public List<SeasonEventMiniGame> m_ListMiniGames = [];
    public List<string> m_ListSpecialOffers = [];
    public SeasonEventBattleDefendConfig? battle_defend_config;

    /// <summary>
    /// Adds the wheel just when the list is empty, so a second call changes nothing.
    /// </summary>
    public void Normalize()
    {
        if (m_ListMiniGames.Count == 0) m_ListMiniGames.Add(SeasonEventMiniGame.LuckyWheel);
    }

    public bool HasMiniGame(SeasonEventMiniGame miniGame) => m_ListMiniGames.Contains(miniGame);

    /// <summary>
    /// Matches the item's name_code exactly, case included.
    /// </summary>
    public bool HasSpecialOffer(DBShopItem shopItem) => m_ListSpecialOffers.Contains(shopItem.name_code);

    /// <summary>
    /// An empty map name gives way to _EventName, which is returned as it is, even null.
    /// </summary>
    public string? GetBattleMapName() => NullIfEmpty(_BattleMap) ?? _EventName;

    public string? GetPerkSkinName() => NullIfEmpty(_PerkSkin);

    public string? GetEnemySkinName() => NullIfEmpty(_EnemySkin);

    public override string ToString() => $"{_EventCode}_{_EventNumber} {_StartDate} {_EndDate}";

    static string? NullIfEmpty(string? text) => string.IsNullOrEmpty(text) ? null : text;
}
