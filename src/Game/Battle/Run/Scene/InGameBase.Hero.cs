using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Pets;
using Gildrun.Net;

namespace Gildrun.Battle.Run;

// Bringing the run's hero onto the field.
public abstract partial class InGameBase
{
    [Child] SceneObject m_HeroParent = null!;

    protected virtual Vector2 HeroStartPos => Vector2.Zero;

    /// <summary>Puts the controls into another hero's hands.</summary>
    public void SetHeroControl(HeroController hero)
    {
        m_Hero = hero;
        hero.SetHeroControl(m_HeroControlEventHandler);
        m_CameraController.StartFollow(hero.Object);
    }

    /// <summary>False when the player has no hero, or the hero no template.</summary>
    protected virtual bool LoadHero()
    {
        if (HeroOfRun() is not { } model) return false;
        if (GameUtils.LoadPrefabHero(model)?.Instantiate(m_HeroParent).Get<HeroController>() is not { } hero) return false;

        hero.Position = HeroStartPos;
        Manager.m_Hero = hero;
        Manager.m_ListHeroParty.Add(hero);
        hero.InitSkillController();
        hero.IS_INGAME = true;
        SetHeroControl(hero);
        hero.SetHeroData(model, isInGame: true);
        hero.m_OnHeroDie += OnHeroDie;
        OnKillEnemy += hero.OnEnemyDie;
        Manager.InitHeroWeaponSkillPerk();
        BattlePets.Deploy(hero);
        return true;
    }

    /// <summary>The player's own hero as the database has him, or one who is lent or hired in his place and with his gear.</summary>
    static HeroModel? HeroOfRun()
    {
        if (DBHelper.GetCurrentHero()?.Clone() is not { } model) return null;
        RunData.m_Hero_UID = model.m_PlayerHeroUId;
        if (RunData is { m_GameMode: GameMode.TrialMode, m_TrialOffer: { name_code.Length: > 0 } trial }) Lend(model, trial);
        else if (RunData.m_IsUsingHiredHero) Recast(model, RunData.m_HiredHeroNameCode);
        return RunData.m_CurHero = model.CalcStats();
    }

    static void Lend(HeroModel model, DBOfferTrial trial)
    {
        Recast(model, trial.hero?.hero_name_code ?? "");
        model.m_Level = Math.Max(DBHelper.CurrentGameData.level, trial.hero?.min_level ?? 1);
        model.m_Evolve = Math.Max(model.m_Evolve, trial.hero?.evolve ?? 0);
        if (trial.equipment is { } gear) model.LoadTrialEquipment(gear, DBHelper.GetPlayerId());
    }

    static void Recast(HeroModel model, string nameCode)
    {
        model.m_IsUnlock = true;
        if (DBHelper.GetHeroConfigByNameCode(nameCode) is { } other)
        {
            model.m_HeroConfigId = other.heroId;
            model.m_NameCode = other.hero_name_code;
            model.m_Name = other.hero_name;
        }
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
