using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>A boss, which runs one behaviour at a time.</summary>
public class BossController : E_Shooter;
