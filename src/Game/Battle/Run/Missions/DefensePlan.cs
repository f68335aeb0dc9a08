using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>What a defence run guards.</summary>
/// <param name="HealthScale">The targets' common health, as a multiple of the hero's.</param>
/// <param name="HurtsIdlers">The hero loses health while he stands still.</param>
/// <param name="Goals">What is paid for the shares of that health that are kept.</param>
public sealed record DefensePlan(
    float HealthScale, DefenseFormationType Formation, bool HurtsIdlers, IReadOnlyList<BattleDefendConfigData> Goals);
