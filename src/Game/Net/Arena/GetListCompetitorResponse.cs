namespace Gildrun.Net.Arena;

/// <summary>The opponents on offer in the arena.</summary>
public sealed class GetListCompetitorResponse : BaseResponse
{
    public List<ArenaCompetitorData> data = [];
}
