/*
 * Runs a tower that fires by itself once Deploy has made it active. OnFrame counts the wait down
 * and calls ShootEnemy, which sends a pooled bullet with the current stats and a callback that
 * adds up the damage. Notifications of a gem or a change of hero alter the gem counts or the base
 * attack, and CalcStat then works out the current stats from both. Whoever changes a count or a
 * base value directly must call CalcStat too, or the tower goes on shooting as before.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Stands in the middle of an endless floor and shoots the nearest enemy, with the hero's attack and better with every gem.</summary>
public sealed class EndlessTower : Component
{
    const string Bullets = "Prefabs/Gameplay/Bullets/EndlessTower/";
    const string FirePoint = "fire_point";
    const int BulletBin = 20;
    const float ShortestInterval = 0.01f;
    const float SeeThrough = 0.45f, FadeSeconds = 0.2f;

    /// <summary>What it hides of whoever stands behind it.</summary>
    static readonly Area s_Outline = new(new Vector2(-0.95f, 0), new Vector2(0.95f, 2.4f));

    /// <summary>The clip that lights a gem's place in its belt.</summary>
    static readonly Dictionary<EndlessGemType, string> s_GemClips = new()
    {
        [EndlessGemType.ATK] = "Gem_3_on",
        [EndlessGemType.ATK_Speed] = "Gem_4_on",
        [EndlessGemType.CritRate] = "Gem_2_on",
        [EndlessGemType.CritDmg] = "Gem_1_on",
    };

    /// <summary>
    /// Counts of gems, not bonuses: CalcStat turns them into stats, and PlayAnimAll lights the belt
    /// for those above zero.
    /// </summary>
    public int m_Gem_ATK, m_Gem_ATK_Speed, m_Gem_Crit_Rate, m_Gem_Crit_Dmg;

    [Child] Figure m_TowerSkeletonAnimation = null!;
    [Child] CooldownBar m_CooldownBar = null!;
    [Child] SceneObject m_BubbleAnchor = null!;

    Template? m_BulletPrefab, m_BulletPrefabImpactEffect;
    Action<float>? m_CountDamage;
    float currentCD;

    /// <summary>Before any gem.</summary>
    public EndlessTowerStatModel m_BaseStat { get; set; } = new();

    /// <summary>With the gems; a bullet in flight follows it.</summary>
    public EndlessTowerStatModel m_CurrentStat { get; } = new();

    /// <summary>
    /// Until Deploy sets this, the tower does not shoot and ignores both gems and changes of hero.
    /// </summary>
    public bool IS_ACTIVE { get; private set; }

    /// <summary>In all the run, since it was last taken up.</summary>
    public float DamageDealt { get; private set; }

    public float m_ShotInterval { get; private set; } = 1;

    static GameConfigManager Tuning => GameConfigManager.getInstance();

    /// <summary>
    /// Leaves the stats alone: without a CalcStat the current attack is still the model's 0 and the
    /// interval 1 second.
    /// </summary>
    public void Deploy()
    {
        m_TowerSkeletonAnimation.Rest();
        m_TowerSkeletonAnimation.Play("appear");
        m_TowerSkeletonAnimation.Queue("idle", loop: true);
        IS_ACTIVE = true;
    }

    public void SetBaseATK(float atk) => m_BaseStat.atk = atk;

    /// <summary>
    /// Starts from the base stats each time, so calling it again adds nothing twice. It writes into
    /// the same m_CurrentStat object that flying bullets hold: their attack and crit follow at
    /// once, but size and speed were taken at launch.
    /// </summary>
    public void CalcStat()
    {
        m_CurrentStat.atk = WithGems(m_BaseStat.atk, m_Gem_ATK, Tuning.CF_ENDLESS_GEM_ATK_VALUE);
        m_CurrentStat.atk_speed = WithGems(m_BaseStat.atk_speed, m_Gem_ATK_Speed, Tuning.CF_ENDLESS_GEM_ATK_SPEED_VALUE);
        m_CurrentStat.crit_rate = WithGems(m_BaseStat.crit_rate, m_Gem_Crit_Rate, Tuning.CF_ENDLESS_GEM_CRIT_RATE_VALUE);
        m_CurrentStat.crit_dmg = WithGems(m_BaseStat.crit_dmg, m_Gem_Crit_Dmg, Tuning.CF_ENDLESS_GEM_CRIT_DMG_VALUE);
        m_CurrentStat.bullet_size = m_BaseStat.bullet_size;
        m_CurrentStat.bullet_dmg_ratio = m_BaseStat.bullet_dmg_ratio;
        m_CurrentStat.bullet_speed = m_BaseStat.bullet_speed;
        m_CurrentStat.detect_range = m_BaseStat.detect_range;
        // Turns shots a second into seconds a shot: a speed of 0.2 gives 5 seconds. The lower
        // bound limits very high speeds and keeps the divisor in OnFrame above zero.
        m_ShotInterval = MathF.Max(ShortestInterval, 1 / m_CurrentStat.atk_speed);
    }

    /// <summary>
    /// Only counts. The stats and the belt stay as they are until CalcStat and PlayAnim are called.
    /// </summary>
    public void CollectGem(EndlessGemType gemType)
    {
        switch (gemType)
        {
            case EndlessGemType.ATK: m_Gem_ATK++; break;
            case EndlessGemType.ATK_Speed: m_Gem_ATK_Speed++; break;
            case EndlessGemType.CritRate: m_Gem_Crit_Rate++; break;
            case EndlessGemType.CritDmg: m_Gem_Crit_Dmg++; break;
        }
    }

    /// <summary>Lights the gem in its belt.</summary>
    public void PlayAnim(EndlessGemType gemType)
    {
        // The type's number serves as the track, so the lights of different gems loop side by side
        // instead of replacing one another. A type without a clip is passed over.
        if (s_GemClips.TryGetValue(gemType, out string? clip)) m_TowerSkeletonAnimation.Play(clip, loop: true, track: (int)gemType);
    }

    /// <summary>Lights every gem that it has.</summary>
    public void PlayAnimAll()
    {
        if (m_Gem_ATK > 0) PlayAnim(EndlessGemType.ATK);
        if (m_Gem_ATK_Speed > 0) PlayAnim(EndlessGemType.ATK_Speed);
        if (m_Gem_Crit_Rate > 0) PlayAnim(EndlessGemType.CritRate);
        if (m_Gem_Crit_Dmg > 0) PlayAnim(EndlessGemType.CritDmg);
    }

    public void ShowTextBubbleTutorial(float timeLife) =>
        CharacterBubbleChat.Over(m_BubbleAnchor)?.ShowChatBubble(Texts.Of("Endless/tower_greeting"), timeLife);

    /// <summary>
    /// Fires at most one bullet and does not look at the cooldown, which is OnFrame's affair.
    /// Nothing happens if no enemy is within range of the tower or no bullet can be had.
    /// </summary>
    public void ShootEnemy()
    {
        if (!IS_ACTIVE || HeroController.GetClosestInRadius(Position, m_CurrentStat.detect_range) is not { } target) return;

        var from = m_TowerSkeletonAnimation.BonePosition(FirePoint);
        if (TrashMan.spawn<EndlessBulletController>(m_BulletPrefab, from) is not { } bullet) return;

        bullet.m_ImpactEffect = m_BulletPrefabImpactEffect;
        // One delegate is made at the first shot and used for all later ones, which spares an
        // allocation a shot.
        bullet.m_OnHit = m_CountDamage ??= damage => DamageDealt += damage;
        bullet.StartMove(m_CurrentStat, (Foes.MiddleOf(target) - from).Normalized());
        SoundConfig.getInstance().PlaySoundTowerShot();
    }

    protected override void OnCreate()
    {
        m_BulletPrefab = Pooled("EndlessTowerBullet");
        m_BulletPrefabImpactEffect = Pooled("EndlessTowerBulletImpact");
        IngameNotificationCenter.DefaultCenter.AddObserver(NotificationKey.OnCollectEndlessGem, OnCollectEndlessGem);
        IngameNotificationCenter.DefaultCenter.AddObserver(NotificationKey.OnSwitchHero, OnSwitchHero);
    }

    /// <summary>
    /// Takes back both observers from OnCreate, so that the notification center neither calls nor
    /// keeps a destroyed tower.
    /// </summary>
    protected override void OnDestroy()
    {
        IngameNotificationCenter.DefaultCenter.RemoveObserver(NotificationKey.OnCollectEndlessGem, OnCollectEndlessGem);
        IngameNotificationCenter.DefaultCenter.RemoveObserver(NotificationKey.OnSwitchHero, OnSwitchHero);
    }

    protected override void OnFrame()
    {
        // A pause freezes the wait as well, so no shot is saved up meanwhile.
        if (InGameManager.IS_PAUSE || !IS_ACTIVE) return;
        currentCD -= Clock.Delta;
        // With an interval of 5 and 4 seconds left the bar shows 0.2.
        m_CooldownBar.SetValue((m_ShotInterval - currentCD) / m_ShotInterval);
        if (currentCD > 0) return;

        ShootEnemy();
        // The full wait starts again even when no enemy was found, and time beyond zero is not
        // carried over.
        currentCD = m_ShotInterval;
    }

    protected override void OnLateFrame()
    {
        float wanted = Cover.HidesHero(Position, s_Outline) ? SeeThrough : 1;
        // The step is measured on the whole range of opacity, so the way from 1 to 0.45 takes
        // about 0.11 seconds, not 0.2.
        m_TowerSkeletonAnimation.Opacity = Maths.MoveTowards(m_TowerSkeletonAnimation.Opacity, wanted, Clock.Delta / FadeSeconds);
    }

    static Template? Pooled(string name)
    {
        var template = Template.Load(Bullets + name);
        GamePrefabManager.CreateRecyleBin(template, BulletBin);
        return template;
    }

    /// <summary>
    /// Gems add up and do not compound: 0.2 with three gems of 0.1 each gives 0.26, and no gems
    /// leave the value as it is.
    /// </summary>
    static float WithGems(float value, int gems, float each) => value * (1 + gems * each);

    void OnCollectEndlessGem(IReadOnlyDictionary<string, object?>? data)
    {
        // The gem must come as a boxed int; a boxed enum does not match this pattern and is
        // ignored, like missing data.
        if (!IS_ACTIVE || data?.GetValueOrDefault("gem_type") is not int gem) return;
        CollectGem((EndlessGemType)gem);
        PlayAnim((EndlessGemType)gem);
        CalcStat();
    }

    void OnSwitchHero(IReadOnlyDictionary<string, object?>? data)
    {
        if (!IS_ACTIVE || InGameManager.Hero is not { } hero) return;
        // The new hero's damage replaces the old base, and CalcStat lays the gems collected so far
        // on it again.
        SetBaseATK(hero.m_HeroData.m_Dmg);
        CalcStat();
    }
}
