namespace Gildrun.Services;

/// <summary>How far the next ad of a kind has come.</summary>
public enum AdState { Empty, Loading, Ready, Failed }

/// <summary>Where an ad that pays nothing may come up; the names are part of stored keys.</summary>
public enum AdInterPlace { game_win, game_lose, chest_after_boss, chest_after_miniboss, open_game, resume_game, claim_perk }
