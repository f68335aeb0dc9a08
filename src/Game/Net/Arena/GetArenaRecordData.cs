namespace Gildrun.Net.Arena;

/// <summary>The fights that the player began, and those that others began.</summary>
public sealed class GetArenaRecordData
{
    public List<ArenaRecordData> list_attack = [];
    public List<ArenaRecordData> list_defense = [];
}
