using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>Gives the hero one weapon, and the other once he is badly hurt. He cannot die of it.</summary>
public sealed class TestWeaponController : Component
{
    const float FirstLoad = 0.5f, SecondWeaponBelow = 0.65f, LeastHealth = 0.25f;

    static int s_RandMap;

    [Child] TestLists m_Lists = null!;

    HeroController? m_Hero;
    int m_CurrentTest;

    /// <summary>The name codes of the two weapons.</summary>
    public string WeaponTest1 = "", WeaponTest2 = "";

    /// <summary>The worlds whose grounds take turns.</summary>
    public int[] Grounds = [];

    static GameDataManager RunData => GameDataManager.getInstance();

    /// <summary>The next ground, at each start of the scene.</summary>
    public int ChooseGround() => Grounds[++s_RandMap % Grounds.Length];

    public static void OnMissionEnd() => SceneTestWeapon.Launch();

    /// <summary>Tries until the hero is there and has his weapon.</summary>
    public void LoadWeaponTest()
    {
        if (!DoLoadWeaponTest()) After(nameof(LoadWeaponTest), FirstLoad, LoadWeaponTest);
    }

    /// <summary>Changes to the other weapon; false, and nothing is changed, while that cannot be done.</summary>
    public bool DoLoadWeaponTest()
    {
        int next = m_CurrentTest == 1 ? 2 : 1;
        string code = next == 1 ? WeaponTest1 : WeaponTest2;
        if (InGameManager.Hero is not { } hero || RunData.m_CurHero is null || DBHelper.GetWeaponConfigByNameCode(code) is not { } weapon)
            return false;

        GameSetting.getInstance().SHOW_TEXT_DAM = GameSetting.getInstance().SHOW_IMPACT_EFFECT = false;
        var model = RunData.m_CurHero.Clone();
        model.m_Weapon = weapon;
        RunData.m_CurHero = model;

        float health = hero.m_HeroDataCurrent.m_HP;
        hero.SetHeroData(model, isInGame: false);
        SetHealth(hero, MathF.Min(health, hero.m_HeroData.m_HP));
        RunData.m_ListPerks.RemoveAll(perk => perk.m_Category == PerkCategory.Weapon);
        hero.m_SkillsController.Disarm();
        RunData.InitWeaponPerk(code);

        m_CurrentTest = next;
        Follow(hero);
        m_Lists.Show(hero);
        return true;
    }

    protected override void OnStart() => After(nameof(LoadWeaponTest), FirstLoad, LoadWeaponTest);

    protected override void OnDestroy() => GameSetting.getInstance().LoadSetting();

    static void SetHealth(HeroController hero, float health)
    {
        hero.m_HeroDataCurrent.m_HP = health;
        hero.UpdateHP(updateSub: false);
    }

    void Follow(HeroController hero)
    {
        if (m_Hero == hero) return;

        m_Hero = hero;
        hero.m_OnHitted += _ => OnHitted(hero);
    }

    void OnHitted(HeroController hero)
    {
        float full = hero.m_HeroData.m_HP;
        if (m_CurrentTest == 1 && hero.m_HeroDataCurrent.m_HP < SecondWeaponBelow * full) DoLoadWeaponTest();
        if (hero.m_HeroDataCurrent.m_HP < LeastHealth * full) SetHealth(hero, LeastHealth * full);
    }

    [OnReset]
    static void Reset() => s_RandMap = 0;
}
