namespace Gildrun.Net.Economy;

/// <summary>The answer to raising the level of a hero or a pet.</summary>
public sealed class LevelUpHeroResponse : BaseResponse;
