using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>A name as the server accepted it.</summary>
public sealed class CheckNameData
{
    public string name = "";
}

/// <summary>The answer to the question whether a name is free.</summary>
public sealed class V2_CheckNameResponse : DataResponse<CheckNameData>;

/// <summary>The renamed player, and the game data after the fee.</summary>
public sealed class ChangeNameData
{
    public DBPlayer? player;
    public DBGameData? game_data;
}

/// <summary>The answer to a change of name.</summary>
public sealed class ChangeNameResponse : DataResponse<ChangeNameData>;
