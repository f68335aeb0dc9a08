namespace Gildrun.Battle.Modes;

/// <summary>The great dragon at the end of the clan's expedition.</summary>
public sealed class ClanBossRules : ClanRules
{
    public override bool TemptsAtBoss => true;
}
