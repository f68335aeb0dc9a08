using Gildrun.Battle.Characters;

namespace Gildrun.Meta.Pets;

/// <summary>The pets that come along into a battle.</summary>
public static class BattlePets
{
    public static void Deploy(HeroController hero) { }

    public static void GatherAround(HeroController hero) { }

    public static void Dismiss() { }
}
