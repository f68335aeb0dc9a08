namespace Gildrun.Battle.Bosses;

/// <summary>Volley after volley, and a slow last throw.</summary>
public sealed class Bat3SuperShoot(BossController boss, string animationName, string eventShootName)
    : RepeatedShootingBehavior(boss, animationName, eventShootName);
