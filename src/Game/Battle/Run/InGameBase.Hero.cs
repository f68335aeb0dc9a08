using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Data.Access;
using Gildrun.Data.Store.Items;
using Gildrun.Data.Store.Player;
using Gildrun.Meta.Pets;
using Gildrun.Net.Outbox;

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
        hero.SetHeroData(model.CalcStats(), isInGame: true);
        hero.m_OnHeroDie += OnHeroDie;
        OnKillEnemy += hero.OnEnemyDie;
        Manager.InitHeroWeaponSkillPerk();
        BattlePets.Deploy(hero);
        return true;
    }

    /// <summary>The player's own hero as the database has him, or a hired one in his place and with his gear.</summary>
    static HeroModel? HeroOfRun()
    {
        RunData.LoadHeroData(calcPower: false, doNotiPower: false);
        if (RunData.m_CurHero?.Clone() is not { } model) return null;
        if (!RunData.m_IsUsingHiredHero || DBHelper.GetHeroConfigByNameCode(RunData.m_HiredHeroNameCode) is not { } hired) return model;

        model.m_IsUnlock = true;
        (model.m_HeroConfigId, model.m_NameCode, model.m_Name) = (hired.heroId, hired.hero_name_code, hired.hero_name);
        return RunData.m_CurHero = model;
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
