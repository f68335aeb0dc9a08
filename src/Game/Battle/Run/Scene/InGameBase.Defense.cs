using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Skills;
using Gildrun.Config;

namespace Gildrun.Battle.Run;

// Runs in which the hero guards targets, all with one health.
public abstract partial class InGameBase
{
    const string NavigatorPath = "Prefabs/Gameplay/DefenseNavigatorOBJ";

    public readonly List<DefenseTarget> m_ListDefenseTargets = [];
    DefensePlan? m_DefensePlan;

    public float currentDefenseTargetHP { get; private set; }
    public float maxDefenseTargetHP { get; private set; }

    public float DefenseHPRatio => maxDefenseTargetHP > 0 ? currentDefenseTargetHP / maxDefenseTargetHP : 0;

    /// <summary>What the best of the goals that are still kept would pay.</summary>
    public int DefenseTokens => m_DefensePlan?.Goals.Where(IsKept).Select(goal => goal.reward_token).DefaultIfEmpty().Max() ?? 0;

    /// <summary>The guarded target that is nearest to a place; enemies prefer it to the hero.</summary>
    public ZombieTargetAttack? FindDefenseTarget(Vector2 place) =>
        RunData.IsDefense ? m_ListDefenseTargets.MinBy(target => Vector2.DistanceSquared(target.Position, place))?.m_Target : null;

    public bool HasReachedAllDefenseGoals() => m_ListDefenseTargets.Count > 0 && m_DefensePlan?.Goals.All(IsKept) == true;

    /// <summary>Puts up what the run has to guard, at full health, and the hero beside it. False when there is nothing to guard.</summary>
    protected virtual bool SpawnDefenseTarget()
    {
        foreach (var old in m_ListDefenseTargets) old.Object.Destroy();
        m_ListDefenseTargets.Clear();
        m_DefensePlan = RunData.Rules.DefensePlan(m_CurMission);
        if (m_DefensePlan is not { } plan) return false;
        if (DefenseFormationConfig.LoadFormationConfig(plan.Formation) is not { defenseLocations.Count: > 0 } formation) return false;
        if (GameUtils.LoadDefenseTarget(RunData.m_EventName) is not { } template) return false;

        var navigator = Template.Find(NavigatorPath);
        Assets.PreloadArtOf([template, navigator]);
        InGameManager.IS_DEFENSE_IDLE_HP_LOSS = plan.HurtsIdlers;
        RunData.m_DefenseAddRadius = formation.addRadius;
        maxDefenseTargetHP = m_Hero.m_HeroData.m_HP * plan.HealthScale;
        m_Hero.Position = HeroStartPos + OnMap(formation.HeroPlace, formation);
        foreach (var place in formation.TargetPlaces)
        {
            if (template.Instantiate<DefenseTarget>(m_MapParent) is not { } target) continue;
            target.Position = OnMap(place, formation);
            target.OnDefenseTargetHit = dam => OnDefenseTargetHit(dam);
            target.Deploy();
            m_ListDefenseTargets.Add(target);
        }

        SetTargetDefenseBloodBar(plan);
        SetDefenseHPRatio(1);
        InGameManager.NotifyChangeEnemiesTarget();
        navigator?.Instantiate(m_MapParent).Position =
            m_ListDefenseTargets.Aggregate(Vector2.Zero, (sum, target) => sum + target.Position) / m_ListDefenseTargets.Count;
        return true;
    }

    /// <summary>As when a run is taken up again.</summary>
    protected void SetDefenseHPRatio(float ratio)
    {
        currentDefenseTargetHP = maxDefenseTargetHP * ratio;
        ShowDefenseHealth(trails: false);
    }

    /// <summary>Takes whole points off the targets' common health, and answers the share that is left.</summary>
    protected float OnDefenseTargetHit(float dmg)
    {
        if (InGameManager.IS_DEFENSE_FALLEN || IS_ENDED_GAME) return 0;

        currentDefenseTargetHP -= MathF.Truncate(dmg);
        ShowDefenseHealth(trails: true);
        if (currentDefenseTargetHP <= 0) OnDefenseTargetDestroyed();
        return DefenseHPRatio;
    }

    bool IsKept(Data.BattleDefendConfigData goal) => goal.hp_goal <= DefenseHPRatio;

    /// <summary>A formation is a sketch, which is stretched to the walls that there are.</summary>
    Vector2 OnMap(Vector2 place, DefenseFormationConfig sketch)
    {
        var (map, half) = (m_MissionController.m_MapController, (maxWallPos - minWallPos) / 2);
        if (map.m_LimitX) place.X *= half.X / sketch.maxHalfWidth;
        if (map.m_LimitY) place.Y *= half.Y / sketch.maxHalfHeight;
        return place;
    }

    void SetTargetDefenseBloodBar(DefensePlan plan)
    {
        var bar = mainGameUI.m_DefenseHealthBar;
        bar.Show();
        if (RunData.Rules.HasTokens && RunData.m_SeasonEventDataConfig?.GetBattleMapName() is { } season) bar.LoadHeaderImage(season);
        bar.SetSegments([.. plan.Goals.Select(goal => new SegmentProgress(1, goal.hp_goal, goal.reward_token))], RunData.Rules.HasTokens);
    }

    void ShowDefenseHealth(bool trails)
    {
        mainGameUI.m_DefenseHealthBar.OnDefenseChangeHP(DefenseHPRatio);
        foreach (var target in m_ListDefenseTargets) target.UpdateHP(DefenseHPRatio, trails);
    }

    void OnDefenseTargetDestroyed()
    {
        InGameManager.IS_DEFENSE_FALLEN = true;
        foreach (var target in m_ListDefenseTargets) target.Die();
        Doom("Ingame/lost_by_eggs");
    }
}
