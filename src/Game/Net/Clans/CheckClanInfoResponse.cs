namespace Gildrun.Net.Clans;

/// <summary>The player's clan: there is one when the data is present and has room for members.</summary>
public sealed class CheckClanInfoResponse : DataResponse<ClanData>;
