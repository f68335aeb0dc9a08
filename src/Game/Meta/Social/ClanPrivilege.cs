namespace Gildrun.Meta.Social;

/// <summary>What a clan's level can grant its members.</summary>
public enum ClanPrivilege
{
    None, FirstQuickPatrolStaminaReduce, FirstQuickPatrolStaminaReduce_Percent, AdditionalQuickPatrol, StatBoost,
}
