namespace Gildrun.Data;

/// <summary>The art, the games and the battle of a season event.</summary>
public sealed class SeasonEventConfigData
{
    public int custom_minigame_theme;
    public string token_ic = "";
    public string token_img = "";
    public string coin_img = "";
    public string center_bar_img = "";
    public string home_ic = "";
    public string offer_header_img = "";
    public string top_bg_img = "";
    public string bot_bg_img = "";
    public string popup_bg = "";
    public string mini_games = "";
    public string list_special_offers = "";
    public string x2_token_ic = "";
    public string lottery_ticket_ic = "";
    public string battle_map = "";
    public string battle_mode = "";
    public string spin_bg = "";
    public string enemy_skin = "";
    public string perk_skin = "";

    /// <summary>When the festival after this one starts; empty while that is open.</summary>
    public string next_start = "";
    public SeasonEventBattleDefendConfig? battle_defend_config;
}
