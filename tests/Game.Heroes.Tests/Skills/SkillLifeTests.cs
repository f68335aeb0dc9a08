/*
 * Plays each skill through a popup, a death with revive, a resumed run and a failed mission, and
 * expects it to act afterwards as it did before. Equip obtains the skill through the same options
 * as the developer tools, and Watch then records what it puts on the field. Each later Watch is
 * compared with the first, so all of them must start from the stage that SetStage prepares. The
 * test needs no list of expected numbers, only its own first recording.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;

namespace Gildrun.Tests;

/// <summary>Every skill that has a template, got the player's way, through all that can interrupt it. A new one joins by itself.</summary>
public sealed class SkillLifeTests : BattleTest
{
    const float SettleSeconds = 5, WatchSeconds = 12, LookEvery = 0.1f;

    /// <summary>
    /// The piece of equipment that brings each such skill, in the form that --wear takes. A new
    /// skill from equipment needs an entry, or OptionsFor throws.
    /// </summary>
    static readonly Dictionary<PerkType, string> s_Pieces = new()
    {
        [PerkType.ArrowRain] = "DragonArmor:3",
        [PerkType.StopBarrier] = "FrostStaff:3",
        [PerkType.RadiationIdle] = "StarArmor:3",
        [PerkType.RadiationKill] = "DragonGloves:3",
        [PerkType.RadiationMove] = "WindrunnerBoots:3",
        [PerkType.PirateCannon] = "MinerHelmet:3",
    };

    /// <param name="Lasting">The things of which there were as many at every look, with their count.</param>
    /// <param name="Seen">How many things there were in all.</param>
    sealed record Activity(Dictionary<Type, int> Lasting, int Seen);

    /// <summary>From the files, since no game runs yet when the cases are listed.</summary>
    public static TheoryData<PerkType> All =>
    [
        .. Enum.GetValues<PerkType>()
            .Where(type => File.Exists(Path.Combine(Folders.Assets, $"templates/Prefabs/Gameplay/Skills/{type}Skill.xml"))),
    ];

    [Theory, MemberData(nameof(All))]
    public void GoesOnAsBeforeAfterEveryBreakAndLeavesNothingAtTheEnd(PerkType type)
    {
        Equip(type);
        var before = Watch(type);
        Assert.True(before.Seen > 0, "It never showed anything");

        PauseHoldsAll(type);
        Hero.m_SkillsController.DeactiveSkill();
        PickShrooms();
        Hero.m_SkillsController.ReActivateSkill();
        // The second call must not start anything twice, which would show as higher counts in the
        // next Watch.
        Hero.m_SkillsController.ReActivateSkill();
        AssertAsBefore("a tutorial's popup");

        DieAndRevive(type);
        AssertAsBefore("a revive");

        Resume();
        AssertAsBefore("a resumed run");

        Scene.DoMissionFail();
        Seconds(3);
        // Three seconds after the run has failed, nothing made by a skill may be left on the
        // field.
        Assert.Empty(Things());
        Assert.False(Hero.CAN_NOT_DIE);

        void AssertAsBefore(string what)
        {
            var now = Watch(type);
            foreach (var (kind, count) in before.Lasting)
            {
                // A kind that didn't hold a steady count this time passes. Only one that is steady
                // again but at another number fails.
                int countNow = now.Lasting.GetValueOrDefault(kind, count);
                Assert.True(countNow == count, $"After {what} there are {countNow} of {kind.Name}, not {count}");
            }
            // Chance changes the total, so the bounds are wide: 30 things before allow 11 to 50
            // now.
            Assert.True(now.Seen > before.Seen / 3 && now.Seen < before.Seen * 1.6f + 3, $"After {what}: {now.Seen}, not {before.Seen}");
        }
    }

    static PerkModel Perk(PerkType type) => DBHelper.GetPerkModelByPerkNameType(type) ?? throw new ArgumentException($"No {type}");

    static HeroActiveSkill Skill(PerkType type) => Hero.m_SkillsController.GetSkill(type) ?? throw new ArgumentException($"No {type}");

    /// <summary>All that skills have on the field.</summary>
    static List<Component> Things() =>
        SceneObject.FindAll<Component>().FindAll(part => part is not HeroActiveSkill && part.GetType().Namespace == typeof(Foes).Namespace);

    /// <summary>
    /// A skill comes from a piece of equipment, from the hero it belongs to, or from a card at its
    /// highest level. A weapon also needs the matching weapon in hand, and for an evolved one that
    /// is the perk named first in its conditions.
    /// </summary>
    static string[] OptionsFor(PerkModel perk)
    {
        if (perk.m_IsFromEquipment) return ["--wear", s_Pieces[perk.m_PerkName]];
        if (perk.m_IsHeroUnique)
            return ["--hero", $"{DBHelper.GetListHeroConfigs().First(hero => hero.perk?.skill_name == perk.m_NameCode).hero_name_code}:5"];

        string[] card = ["--perks", $"{perk.m_NameCode}:{perk.LevelCount}"];
        if (perk.m_Category != PerkCategory.Weapon) return card;
        return [.. card, "--weapon", $"{(perk.IsEvolved ? perk.m_PerkCondition[0] : perk.m_PerkName)}:6"];
    }

    void Equip(PerkType type)
    {
        var arguments = new Arguments(OptionsFor(Perk(type)));
        var cards = new HeldPerks();
        // The outfit and the cards are prepared before the run begins, and the cards are handed
        // out once it is going.
        Outfit.Give(arguments);
        cards.Prepare(arguments);
        Begin(waves: false);
        cards.Begin();
    }

    void PauseHoldsAll(PerkType type)
    {
        InGameManager.PauseGame();
        // One frame lets the pause take hold before the state is noted.
        Frames(1);
        var held = (Things().Count, RunData.m_DmgCaused, Skill(type).CurrentCooldown);
        Seconds(2);
        Assert.Equal(held, (Things().Count, RunData.m_DmgCaused, Skill(type).CurrentCooldown));
        InGameManager.ResumeGame();
        // Resuming may take a while, and the next step must not start in a game that still stands.
        PlayUntil(() => !InGameManager.IS_PAUSE);
    }

    void DieAndRevive(PerkType type)
    {
        DBHelper.State.play_story_mode_count = 9;
        Hero.m_HeroData.m_FreeRevive = 1;
        KillHero();
        PickShrooms();
        Assert.False(Skill(type).m_Active);
        PlayUntil(() => Hero.IS_ALIVE && !InGameManager.IS_PAUSE);
    }

    // A stopped skill counts its shrooms from 0, so those that stood on would raise its limit.
    static void PickShrooms() => SceneObject.FindAll<Shroom>().ForEach(shroom => shroom.End());

    void Resume()
    {
        RunData.SaveMission(isClearData: false, timePlayed: 1);
        KillAndStart();
        Begin(waves: false);
        // Without this, a fresh run would pass for a resumed one.
        Assert.True(RunData.m_CountResume > 0);
    }

    /// <summary>He walks small circles among enemies who stand still, and one more falls each second.</summary>
    Activity Watch(PerkType type)
    {
        SetStage(type);
        HashSet<(Component, int)> seen = [];
        Dictionary<Type, int>? lasting = null;
        // Looks -50 to -1 let the skill settle and aren't recorded. Looks 0 to 119 cover the 12
        // seconds that count.
        for (int look = (int)(-SettleSeconds / LookEvery); look < WatchSeconds / LookEvery; look++)
        {
            // Ten looks of 36 degrees make one full circle each second.
            Controls.Stick = Maths.Direction(look * 36);
            // Its 1 health is taken at once, which gives skills that act on a kill something to
            // act on.
            if (look % 10 == 0) Stand(Hero.Position + Vector2.UnitX, health: 1).DoHitted(Hit(1));
            Seconds(LookEvery);
            if (look < 0) continue;

            var things = Things();
            // Pooled objects come back as the same reference, so the number of the life is needed
            // to count each use of them.
            seen.UnionWith(things.Select(thing => (thing, thing.Object.Life)));
            var counts = things.CountBy(thing => thing.GetType()).ToDictionary();
            // Whole pairs of kind and count are intersected, so a kind drops out for good at the
            // first look with a different count.
            lasting = (lasting ?? counts).Intersect(counts).ToDictionary();
        }
        Controls.Stick = Vector2.Zero;
        Assert.Equal((true, Perk(type).LevelCount), (Skill(type).m_Active, Skill(type).m_Level));
        return new Activity(lasting ?? [], seen.Count);
    }

    // Cooldowns are as short as they get, so that even the longest comes round while it is watched.
    static void SetStage(PerkType type)
    {
        RunData.isMaxLevel = true;
        // Health is set in the base and in the current data, high enough to outlast all the
        // watching.
        Hero.m_HeroData.m_HP = 1e6f;
        Hero.m_HeroDataCurrent.m_HP = 1e6f;
        Hero.m_HeroDataCurrent.m_Stat_CooldownReductionPerk = 1;
        // Other skills are watched without a weapon, whose projectiles would otherwise be counted
        // with theirs.
        if (Perk(type).m_Category != PerkCategory.Weapon) Disarm();
        // A wait begun before the reduction may still be a long one, so it is started again at the
        // shorter length.
        if (Skill(type).CurrentCooldown > SettleSeconds) Skill(type).EnterCooldown();

        foreach (var enemy in SceneObject.FindAll<EnemyController>()) TrashMan.despawn(enemy.Object);
        // The scene's own list is emptied too, or it would still hold enemies that are back in the
        // pool.
        Scene.m_ListEnemies.Clear();
        // Six enemies stand 60 degrees apart around the hero, with too much health to fall during
        // the watch.
        for (int index = 0; index < 6; index++) Stand(Hero.Position + Maths.Direction(60 * index) * 2.2f, health: 1e7f);
    }

    static EnemyController Stand(Vector2 at, float health)
    {
        var enemy = Place(EnemyNameCode.act1_orc1, at, health);
        enemy.ForceAppearFinish();
        // Frozen only after its appearance is finished, so that it keeps its place throughout the
        // watch.
        enemy.StartFreezing(1000);
        return enemy;
    }
}
