/*
 * Runs a cycle that is driven by collecting. SpawnParts lays the wanted half, whose filled circle
 * calls CollectPart; that lays the other half or summons the dog, and the dog's m_OnDone lays the
 * next upper half. HaveUpper decides which half is wanted, LyingPart holds the one on the field,
 * and m_Dogs blocks both collecting and laying while a dog is out.
 */
using Gildrun.Battle.Characters;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>
/// The puppeteer's skill has no cooldown: he collects the dog's upper half, then its lower, and it fights until it bursts. For the
/// first dog he brings the upper half along.
/// </summary>
public sealed partial class DogPuppetSkill : HeroUniqueSkill
{
    const string CarryClip = "dogday_on";
    const string EmptyClip = "dogday_off";
    const string BagSlot = "rags";
    const int Levels = 3;

    static readonly Cutout s_Nothing = new(null);

    public Template? m_PrefabDogPuppet;
    public Template? m_PrefabDogPart_Upper;
    public Template? m_PrefabDogPart_Lower;

    [Child] SceneObject m_DogPartCollector = null!;

    readonly Troop m_Dogs = new();
    bool m_HasSummoned;
    float m_DogAtkMultiplier;
    float m_DogAtkSqrRange;
    float m_DogFollowRange;

    public bool HaveUpper { get; private set; }

    /// <summary>The half that waits to be collected; there is none while the dog lives.</summary>
    public DogPuppetPart? LyingPart { get; private set; }

    DogPuppetPartType WantedPart => HaveUpper ? DogPuppetPartType.Lower : DogPuppetPartType.Upper;

    public override void LoadPrefabs()
    {
        Pooled(m_PrefabDogPuppet);
        Pooled(m_PrefabDogPart_Upper);
        Pooled(m_PrefabDogPart_Lower);
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        // Until a first dog has been summoned, activation grants the upper half; later it only
        // keeps one that he already holds.
        HaveUpper |= !m_HasSummoned;
        ShowBag();
        SpawnParts();
    }

    public override void UseSkill() { }

    public override void StopSkill()
    {
        base.StopSkill();
        // Dogs go first: should a dismissed one report through m_OnDone, SpawnParts may lay a
        // half, which RemovePart then clears.
        m_Dogs.Dismiss();
        RemovePart();
    }

    /// <summary>Answers whether it is the half that he needs next.</summary>
    public bool CollectPart(DogPuppetPartType partType)
    {
        if (partType != WantedPart || m_Dogs.Count > 0) return false;

        // Has to precede SpawnParts, which lays nothing while LyingPart is set.
        RemovePart();
        HaveUpper = partType == DogPuppetPartType.Upper;
        ShowBag();
        if (HaveUpper) SoundConfig.getInstance().PlaySoundGetItem();
        else SpawnDogPuppet();
        // With a dog out this returns at once; if none could be spawned, it lays an upper half, so
        // the cycle goes on.
        SpawnParts();
        return true;
    }

    protected override void LoadConfig()
    {
        m_DogAtkMultiplier = Named("dog_dmg_multiplier");
        m_DogAtkSqrRange = Tuned("dog_atk_sqr_range", 3.5f);
        m_DogFollowRange = Tuned("dog_follow_range", 3.5f);
        // Levels above the last tuned one use its key: level 5 reads dog_atk_speed_lv3.
        m_AttackSpeedMultiplier = Tuned($"dog_atk_speed_lv{Math.Min(m_Level, Levels)}", 1);
        m_UpperDistance = (Named("min_spawn_upper"), Named("max_spawn_upper"));
        m_LowerDistance = (Named("min_spawn_lower"), Named("max_spawn_lower"));
    }

    protected override void Tick() { }

    void SpawnParts()
    {
        if (m_Dogs.Count > 0 || LyingPart != null) return;
        var template = HaveUpper ? m_PrefabDogPart_Lower : m_PrefabDogPart_Upper;
        LyingPart = TrashMan.spawn<DogPuppetPart>(template, GetPartSpawnPos(WantedPart));
        if (LyingPart != null) LyingPart.Deploy(this, m_DogPartCollector);
    }

    void RemovePart()
    {
        if (LyingPart != null) LyingPart.End();
        LyingPart = null;
    }

    void SpawnDogPuppet()
    {
        // Set before the spawn, so the free upper half is used up even if no dog comes.
        m_HasSummoned = true;
        if (Summon.Spawn<DogPuppet>(m_PrefabDogPuppet, this, Chest, Duration) is not { } dog) return;

        SoundConfig.getInstance().PlaySoundCandyFrenzyGingerman();
        dog.m_Level = m_Level;
        dog.m_MoveSpeed = Stat.speed;
        dog.m_DmgRatio = Stat.dmgRatio;
        dog.m_AtkSpeed = m_AttackSpeedMultiplier;
        // The setting is a squared distance: 3.5 gives a range of about 1.87.
        dog.m_AtkRange = MathF.Sqrt(m_DogAtkSqrRange);
        dog.m_FollowRange = m_DogFollowRange;
        dog.SetAttackProperty(Stat, m_DogAtkMultiplier);
        m_Dogs.Add(dog);
        // SpawnParts does nothing while m_Dogs still counts a dog, so this relies on the troop
        // having let go of it by then; keep it after Add.
        dog.m_OnDone += _ => SpawnParts();
        // Comes last, so that the dog appears with its level, speed and ranges already set.
        dog.Appear(m_Hero.m_MoveDirection);
    }

    // His figure forgets a finished clip, so the empty bag is kept by emptying its slot.
    void ShowBag()
    {
        // A full bag is dressed before its clip, an empty one only when the clip has ended.
        // DressBag reads HaveUpper at that later moment, so a late call shows the present state.
        if (HaveUpper) DressBag();
        m_Hero.DoSkillAttack(HaveUpper ? CarryClip : EmptyClip).OnEnded(DressBag);
    }

    void DressBag() => m_Hero.m_SkeletonAnim.Replace(BagSlot, HaveUpper ? null : s_Nothing);
}
