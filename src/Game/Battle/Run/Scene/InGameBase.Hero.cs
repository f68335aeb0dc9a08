using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Battle.Run;

// Bringing the run's hero onto the field.
public abstract partial class InGameBase
{
    [Child] SceneObject m_HeroParent = null!;

    /// <summary>A tester's scene: the hero who stands in its template plays, as a new one of his kind, and not the player's.</summary>
    public bool IS_TEST_HERO;

    protected virtual Vector2 HeroStartPos => Vector2.Zero;

    /// <summary>Puts the controls into another hero's hands.</summary>
    public void SetHeroControl(HeroController hero)
    {
        m_Hero = hero;
        hero.SetHeroControl(m_HeroControlEventHandler);
        m_CameraController.StartFollow(hero.Object);
    }

    /// <summary>For testers: puts a fresh hero of the same kind in the place of the one in play, with the run's perks.</summary>
    public void ReloadHeroTest()
    {
        var model = GameUtils.LoadHeroBaseConfig(m_Hero.m_HeroData.m_NameCode)?.CalcStats() ?? m_Hero.Original;
        if (NewHero(model) is not { } hero) return;

        var old = m_Hero;
        OnKillEnemy -= old.OnEnemyDie;
        Manager.m_ListHeroParty.Remove(old);
        old.m_SkillsController.DeactiveAllSkill();
        hero.Position = old.Position;
        Enlist(hero, RunData.m_CurHero = model);
        RunData.ApplyAllPerks();
        hero.StartMission(startControl: true);
        hero.m_RigidBody.Velocity = old.m_RigidBody.Velocity;
        BattlePets.GatherAround(hero);
        old.Object.Destroy();
        SetBlackout();
    }

    /// <summary>False when the player has no hero, or the hero no template.</summary>
    protected virtual bool LoadHero()
    {
        var placed = IS_TEST_HERO ? SceneObject.FindAll<HeroController>().FirstOrDefault() : null;
        if ((IS_TEST_HERO ? TestModelOf(placed) : HeroOfRun()) is not { } model || (placed ?? NewHero(model)) is not { } hero) return false;

        hero.Position = HeroStartPos;
        Enlist(hero, RunData.m_CurHero = model);
        Manager.InitHeroWeaponSkillPerk();
        hero.m_SkillsController.PreloadArt(RunData.m_ListPerksForLevelUp);
        BattlePets.Deploy(hero);
        return true;
    }

    /// <summary>The stats of a hero who was placed in a template, where his figure tells who he is.</summary>
    protected static HeroModel? TestModelOf(HeroController? placed) =>
        GameUtils.LoadHeroBaseConfig(Path.GetFileName(placed?.m_SkeletonAnim.Data?.Name) ?? "")?.CalcStats();

    protected HeroController? NewHero(HeroModel model) => GameUtils.LoadPrefabHero(model)?.Instantiate(m_HeroParent).Get<HeroController>();

    protected void Enlist(HeroController hero, HeroModel model)
    {
        Manager.m_Hero = hero;
        Manager.m_ListHeroParty.Add(hero);
        hero.InitSkillController();
        hero.IS_INGAME = true;
        SetHeroControl(hero);
        hero.SetHeroData(model, isInGame: true);
        hero.m_OnHeroDie += OnHeroDie;
        OnKillEnemy += hero.OnEnemyDie;
    }

    /// <summary>The player's own hero as the database has him, or one who is lent or hired in his place and with his gear.</summary>
    static HeroModel? HeroOfRun()
    {
        if (DBHelper.GetCurrentHero()?.Clone() is not { } model) return null;
        RunData.m_Hero_UID = model.m_PlayerHeroUId;
        if (RunData is { m_GameMode: GameMode.TrialMode, m_TrialOffer: { name_code.Length: > 0 } trial }) Lend(model, trial);
        else if (RunData.m_IsUsingHiredHero) model.Recast(RunData.m_HiredHeroNameCode);
        return model.CalcStats();
    }

    static void Lend(HeroModel model, DBOfferTrial trial)
    {
        model.Recast(trial.hero?.hero_name_code ?? "");
        model.m_Level = Math.Max(DBHelper.CurrentGameData.level, trial.hero?.min_level ?? 1);
        model.m_Evolve = Math.Max(model.m_Evolve, trial.hero?.evolve ?? 0);
        if (trial.equipment is { } gear) model.LoadTrialEquipment(gear, DBHelper.GetPlayerId());
    }

    /// <summary>Gear bought in the middle of a battle is put on at once, and counts from the next battle.</summary>
    static void OnPurchaseEquipsIngame(Message purchase)
    {
        if (purchase.Get<List<DBPlayerEquipmentItem>>("equipment") is not [var item, ..]) return;
        if (DBHelper.GetEquipmentByNameCode(item.e_name_code) is not { } gear) return;

        DBHelper.Together(() =>
        {
            var worn = DBHelper.GetPlayerEquipment();
            if (Enum.TryParse(gear.type, out EquipmentSlot slot)) worn.SetItem(slot, item.uid);
            DBHelper.AddNewItem(worn);
            GameUtils.CalcPowerHero(isNoti: false);
            TaskCreator.AddTaskUpdatePlayerEquipment();
        });
    }
}
