using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>The answer to the use of a tool on the digging board.</summary>
public sealed class GraveyardToolResponse : DataResponse<BaseRewardData>
{
    /// <summary>What came to light or fell, in order; none when the grave needs another blow.</summary>
    public List<GraveyardFind> finds = [];

    /// <summary>The cells that came within reach.</summary>
    public List<int> reached = [];
}

/// <summary>A cell that was opened, or in which somebody fell.</summary>
public sealed record GraveyardFind(int Index, CastleGraveyardItemData Cell);
