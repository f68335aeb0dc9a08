using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Chooses where the hero walks, as a decent player would: away from what is about to hurt, toward what lies around.</summary>
public static partial class Pilot
{
    const int Ways = 16;
    const float Sight = 5;
    const float HeroRadius = 0.3f;
    const float RingRadius = 2.5f;
    const float PostRadius = 2.5f;

    // What a way is worth: dangers cost up to this when they would touch, and nothing beyond the wary distance.
    const float DangerCost = 12;
    const float WaryDistance = 1.3f;
    const float HazardDistance = 0.5f;
    const float WallCost = 4;
    const float WallDistance = 1.5f;
    const float LureWorth = 1;
    const float HabitWorth = 0.15f;

    // Of going to a circle that he has to stand in, and of staying there.
    const float ErrandWorth = 2.5f;
    const float HoldingOutWorth = 100;
    const float HealthToHoldOut = 0.5f;
    const float ShortWait = 2;

    const Layer Dangers = Layer.ZombieBullet | EnemyController.Layers;
    const Layer Obstacles = Layer.Ground | Layer.PhysicsObject | Layer.ShootableObject;

    static readonly float[] s_LooksAhead = [0.15f, 0.35f, 0.6f];

    /// <summary>The way to take after going on by <paramref name="habit"/> for <paramref name="lag"/> seconds.</summary>
    /// <returns>Zero to stand; shorter than 1 for a tap of the stick.</returns>
    public static Vector2 Choose(InGameBase battle, Eyes eyes, Vector2 habit, float lag)
    {
        float pace = battle.m_Hero.m_MoveSpeed;
        var here = After(battle.m_Hero.Position + new Vector2(0, HeroRadius), habit * pace * lag);
        var dangers = DangersNear(here, eyes);
        var lure = battle.m_IsFightingBoss ? Circling(battle, here, habit) : WayBack(battle) ?? Lure(battle, eyes, battle.m_Hero.Position);

        var quarry = WantsToFace(battle) ? Quarry(battle, here) : Vector2.Zero;
        var errand = Errand(battle);

        var best = Vector2.Zero;
        var bestWorth = float.MinValue;
        for (int index = 0; index <= Ways; index++)
        {
            var way = index == Ways ? quarry * Tap : Maths.Direction(360f * index / Ways);
            float worth = LureWorth * Vector2.Dot(way, lure) + HabitWorth * Vector2.Dot(way, habit) - Blocked(here, way);
            if (errand != null) worth += WorthOfErrand(battle.m_Hero, here - new Vector2(0, HeroRadius), way * pace * lag, errand);
            float threat = Threat(eyes.Hazards, here, way * pace, lag);
            foreach (var danger in dangers) threat += Threat(danger, here - Drift(battle, danger, lag), way * pace);
            if (battle.m_Hero.CAN_NOT_DIE) threat = 0;
            if (threat < SafeToTurn) worth += WorthOfFacing(battle, way, quarry);
            worth -= threat + Cornered(battle, here + way * pace * s_LooksAhead[^1]);
            if (worth > bestWorth)
            {
                best = way;
                bestWorth = worth;
            }
        }
        return best;
    }

    /// <summary>
    /// Where a step takes him that a wall or a fence may end. Who saw himself beyond the posts would flee from them, and so into them.
    /// </summary>
    static Vector2 After(Vector2 from, Vector2 step) =>
        from + (FindWall(from, step, step.Length()) is { } wall ? step.Normalized() * wall.Distance : step);

    static RayHit? FindWall(Vector2 from, Vector2 way, float distance) =>
        Physics.CircleCast(from, HeroRadius / 2, way, distance, Obstacles, triggers: false);

    /// <summary>The circle around the half of a dog that lies about, or around a fainted pet; null without one.</summary>
    static FillCircle? Errand(InGameBase battle)
    {
        foreach (var skill in battle.m_Hero.m_SkillsController.m_UniqueSkills)
            if (skill is DogPuppetSkill { LyingPart: { } part }) return part.m_Circle;
        return battle.m_IsFightingBoss || battle.m_Hero.GetHeroHPRatio() < HealthToHoldOut ? null : NearestFaintedPet(battle.m_Hero);
    }

    // One out of view has its pointer at the edge.
    static FillCircle? NearestFaintedPet(HeroController hero) => InGameManager.getInstance().m_ListPet
        .FindAll(pet => pet.IS_FAINTED)
        .MinBy(pet => Vector2.Distance(pet.Position, hero.Position))?.m_Rescuer;

    /// <summary>Once a short wait has begun, a healthy hero takes a few blows rather than start again.</summary>
    static float WorthOfErrand(HeroController hero, Vector2 feet, Vector2 step, FillCircle circle)
    {
        if (!circle.Contains(feet + step)) return ErrandWorth * Vector2.Dot(step.Normalized(), (circle.Position - feet).Normalized());
        return circle.rescueTime <= ShortWait && circle.percentOfRescue > 0 && hero.GetHeroHPRatio() > HealthToHoldOut
            ? HoldingOutWorth
            : 2 * ErrandWorth;
    }

    static List<Collider> DangersNear(Vector2 here, Eyes eyes)
    {
        List<Collider> dangers = [];
        foreach (var danger in Physics.OverlapCircle(here, Sight, Dangers))
            if (danger.Get<E_LootBox>() is null && eyes.Sees(danger) && !eyes.IsBeam(danger)) dangers.Add(danger);
        return dangers;
    }

    /// <summary>Of hazards that overlap the worst counts, and more the deeper he is in it: that shows him the shortest way out.</summary>
    static float Threat(List<Hazard> hazards, Vector2 here, Vector2 velocity, float lag)
    {
        float threat = 0;
        foreach (float seconds in s_LooksAhead)
        {
            float gap = HazardDistance;
            var there = here + velocity * seconds;
            foreach (var hazard in hazards) gap = MathF.Min(gap, hazard.After(lag + seconds).Gap(there) - HeroRadius);
            threat += gap < 0 ? 1 - gap : MathF.Pow(1 - gap / HazardDistance, 3);
        }
        return DangerCost * threat / s_LooksAhead.Length;
    }

    static float Threat(Collider danger, Vector2 here, Vector2 velocity)
    {
        var closing = velocity - (danger.Body?.Velocity ?? Vector2.Zero);
        float threat = 0;
        foreach (float seconds in s_LooksAhead)
        {
            var there = here + closing * seconds;
            float nearness = Maths.InverseLerp(WaryDistance, 0, Vector2.Distance(there, danger.ClosestPoint(there)) - HeroRadius);
            threat += nearness * nearness * nearness;
        }
        return DangerCost * threat / s_LooksAhead.Length;
    }

    static float Blocked(Vector2 here, Vector2 way) =>
        way.Length() > 2 * Tap && FindWall(here, way, WallDistance) is { } wall
            ? WallCost * (1 - wall.Distance / WallDistance)
            : 0;

    /// <summary>Round and round the middle of the fence: who only backs away from a boss ends in a corner.</summary>
    static Vector2 Circling(InGameBase battle, Vector2 here, Vector2 habit)
    {
        var outward = here - battle.m_MissionController.m_MapController.m_BossFence.m_CenterPos;
        var along = outward.Normalized().Rotated(90);
        return (Vector2.Dot(along, habit) < 0 ? -along : along) + outward.Normalized() * (RingRadius - outward.Length());
    }

    /// <summary>Whoever guards something stays near it. Null while he does, or has nothing to guard.</summary>
    static Vector2? WayBack(InGameBase battle)
    {
        if (battle.m_ListDefenseTargets.Count == 0) return null;
        var way = battle.m_ListDefenseTargets.Aggregate(Vector2.Zero, (sum, target) => sum + target.Position)
            / battle.m_ListDefenseTargets.Count - battle.m_Hero.Position;
        return way.Length() > PostRadius ? way.Normalized() : null;
    }

    /// <summary>The way to the drop in view that is worth most for its distance; without one, to an enemy that is out of reach.</summary>
    static Vector2 Lure(InGameBase battle, Eyes eyes, Vector2 here)
    {
        var goal = here;
        var bestWorth = 0f;
        foreach (var drop in battle.m_ListItemDrops)
            if (drop.IS_ACTIVE && !drop.m_IsMagnetEffect) Weigh(drop.Position, WorthOf(drop.m_ItemDropType));
        foreach (var enemy in battle.m_ListEnemies)
            if (enemy.CanFocus() && Vector2.Distance(here, enemy.Position) > Sight / 2)
                Weigh(enemy.Position, enemy is E_EndlessBuffHolder ? 5 : enemy.IsMob ? 0.2f : 2);
        return (goal - here).Normalized();

        void Weigh(Vector2 place, float worth)
        {
            worth /= 1 + Vector2.Distance(here, place);
            if (worth > bestWorth && eyes.Sees(place))
            {
                goal = place;
                bestWorth = worth;
            }
        }
    }

    static float WorthOf(ItemDropType drop) => drop switch
    {
        ItemDropType.Chest or ItemDropType.GoldChest or ItemDropType.EndlessGem => 8,
        ItemDropType.Meat or ItemDropType.Magnet or ItemDropType.Bomb => 4,
        ItemDropType.Gold => 0.5f,
        _ => 1,
    };
}
