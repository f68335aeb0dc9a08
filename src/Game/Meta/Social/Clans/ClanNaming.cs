using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Sells a clan its name.</summary>
static class ClanNaming
{
    const int ShortestName = 3;

    /// <summary>The question before the price says which name it is for. One that the server refuses anyway needs no question.</summary>
    /// <param name="what">The term of what the name is bought for.</param>
    public static Sale Of(string what, string name, Func<Deal> cost, Func<Task<BaseResponse?>> rule) => new(cost, _ => rule())
    {
        Name = $"{Texts.Of(what)}: {Markup.Neutral(name.Trim())}",
        Confirm = name.Trim().Length < ShortestName ? Sale.HasAsked : null,
    };
}
