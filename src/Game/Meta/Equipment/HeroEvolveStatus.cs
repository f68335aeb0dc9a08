using Gildrun.Net;

namespace Gildrun.Meta.Equipment;

/// <summary>Whether a hero can evolve; for one that is still locked, the shards needed are those that unlock it.</summary>
public sealed record HeroEvolveStatus(int error_code, int current_evolve, int need_shard, int current_shard)
{
    public bool isLock => error_code == ErrorCode.HERO_EVOLVE_LOCKED;

    public bool can_evolve => error_code == ErrorCode.NONE;
}
