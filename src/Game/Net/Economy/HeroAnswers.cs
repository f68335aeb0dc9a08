using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>A newly unlocked hero.</summary>
public sealed class UnlockHeroData
{
    public DBPlayerHero? player_hero;
}

/// <summary>The answer to unlocking a hero.</summary>
public sealed class UnlockHeroResponse : DataResponse<UnlockHeroData>;

/// <summary>The answer to raising the level of a hero or a pet.</summary>
public sealed class LevelUpHeroResponse : BaseResponse;
