/*
 * Gives the coin, token and user lists of SeasonEventRankData their common entry, which carries
 * both totals.
 */
namespace Gildrun.Net.Rankings;

/// <summary>One player's totals in a season event.</summary>
public sealed class SeasonEventRankInfo
{
    /// <summary>
    /// Text, so "10" sorts before "9" unless parsed.
    /// </summary>
    public string rank_number = "";
    public string username = "";
    public string playerUid = "";
    public string avatar = "";
    public string type = "";
    public string season_name = "";
    public int amount_coin;
    public int amount_token;
}
