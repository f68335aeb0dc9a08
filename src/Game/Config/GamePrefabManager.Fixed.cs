/*
 * Fills the template properties that a battle reads and, through Pooled, gives the templates it
 * finds a bin of ready copies. LoadPrefabs runs LoadSinglePrefab when a battle scene is created,
 * which loads damage numbers, the loot box, enemy and common effects, and then the traps through
 * LoadTrapPrefab. The sleep and blind effects are left out of that run and have loaders of their
 * own. Pooled keeps a bin that already stands, so loading again looks a template up anew but adds
 * no copies. ClearAllPrefabs does not touch these properties.
 */
using Gildrun.Data;

namespace Gildrun.Config;

// The templates that every battle has. One that is missing stays null, and only its effect is lost.
public sealed partial class GamePrefabManager
{
    const string Enemy = "Prefabs/Gameplay/Characters/Enemy/";
    const string Common = "Prefabs/Gameplay/Characters/Common/";
    const string CommonEffect = "Prefabs/Gameplay/Characters/CommonEffect/";
    const string Trap = "Prefabs/Gameplay/Characters/Trap/";
    /// <summary>
    /// The number of copies for each trap, and likewise for the two trap effects.
    /// </summary>
    const int TrapBin = 10;

    public Template? m_PrefTextDMGNew { get; private set; }
    public Template? m_PrefabLootBox { get; private set; }
    public Template? m_PrefBlood { get; private set; }
    public Template? m_PrefInstaKill { get; private set; }
    public Template? m_PrefSleepFX { get; private set; }
    public Template? m_PrefBlind { get; private set; }

    public Template? e_PoisonousSmokePrefab { get; private set; }
    public Template? e_PoisonousSmokeBigPrefab { get; private set; }
    public Template? e_SmallWarningPrefab { get; private set; }
    public Template? m_EnemyFireAOEPrefab { get; private set; }
    public Template? m_EnemyIceAOEPrefab { get; private set; }
    public Template? m_GroundAOEBullet { get; private set; }
    public Template? m_ShockwaveTrail { get; private set; }
    public Template? m_FixedDmgFireEffect { get; private set; }
    /// <summary>
    /// Has a value from the start, so it can be read before LoadSinglePrefab has run.
    /// </summary>
    public EnemyGunModel m_GroundAOEBulletModel { get; private set; } = NewShockwaveGun();

    public Template? m_BlackHoleTrap { get; private set; }
    public Template? m_SpikeTrap { get; private set; }
    public Template? m_HandcuffTrap { get; private set; }
    public Template? m_HypnoShroom { get; private set; }
    public Template? m_ScarecrowTrap { get; private set; }
    public Template? m_ThornvineTrap { get; private set; }
    public Template? m_HypnoShroomEffect { get; private set; }
    public Template? m_ThornvineEffect { get; private set; }

    public void LoadSinglePrefab()
    {
        // The 500 counts only if the text has no bin yet; a bin left by an earlier call with
        // another amount keeps its size.
        LoadDamageNumbers(500);
        m_PrefabLootBox = Pooled("Prefabs/Gameplay/DropItem/Box", 100);
        e_PoisonousSmokePrefab = Pooled(Enemy + "PoisonousSmoke", 50);
        e_PoisonousSmokeBigPrefab = Pooled(Enemy + "BigPoisonousSmoke", 25);
        e_SmallWarningPrefab = Pooled(Enemy + "SmallWarning", 50);
        GetBloodEffect();
        GetInstaKillEffect();
        m_EnemyFireAOEPrefab = Pooled(Enemy + "EnemyBulletEffect/EnemyFireAOE", 100);
        m_EnemyIceAOEPrefab = Pooled(Enemy + "EnemyBulletEffect/EnemyIceAOE", 100);
        m_GroundAOEBullet = Pooled(Enemy + "EnemyBullet/GroundShockwave", 50);
        m_ShockwaveTrail = Pooled(Enemy + "TrollShockWave", 50);
        // A new model for each load, so that a change made to the last one, such as a longer
        // range, does not carry over.
        m_GroundAOEBulletModel = NewShockwaveGun();
        m_FixedDmgFireEffect = Pooled(Common + "GreatFireDragonFixedDmgEffect", 5);
        LoadTrapPrefab();
    }

    /// <summary>For a game outside of battles too. The bin ends with its scene.</summary>
    public void LoadDamageNumbers(int amount) => m_PrefTextDMGNew = Pooled("Prefabs/UI/Common/TextDMGEffect", amount);

    public void LoadTrapPrefab()
    {
        m_BlackHoleTrap = Pooled(Trap + "BlackHoleTrap", TrapBin);
        m_SpikeTrap = Pooled(Trap + "SpikeTrap", TrapBin);
        m_HandcuffTrap = Pooled(Trap + "HandcuffTrap", TrapBin);
        m_HypnoShroom = Pooled(Trap + "HypnoShroom", TrapBin);
        m_ScarecrowTrap = Pooled(Trap + "ScarecrowTrap", TrapBin);
        m_ThornvineTrap = Pooled(Trap + "ThornvineTrap", TrapBin);
        m_HypnoShroomEffect = Pooled(Trap + "HypnoShroomImpact", TrapBin);
        m_ThornvineEffect = Pooled(Trap + "ThornvineTrapEffect", TrapBin);
    }

    /// <summary>
    /// More than a getter: each call looks the template up again and overwrites m_PrefBlood, with
    /// null if nothing is found.
    /// </summary>
    public Template? GetBloodEffect() => m_PrefBlood = Pooled(Common + "Blood", 100);

    public Template? GetInstaKillEffect() => m_PrefInstaKill = Pooled(Common + "InstaKill", 100);

    /// <summary>
    /// LoadSinglePrefab does not call this, so m_PrefSleepFX stays null until someone does.
    /// </summary>
    public void LoadFXSleep() => m_PrefSleepFX = Pooled(CommonEffect + "FX_Sleep", 5);

    public void LoadFXBlind() => m_PrefBlind = Pooled(CommonEffect + "FX_Blind", 5);

    /// <summary>
    /// Looked up at each call; it gets no bin and is not kept in a property.
    /// </summary>
    public Template? GetItemRewardPrefab() => Template.Find("Prefabs/UI/Items/ItemReward");

    static EnemyGunModel NewShockwaveGun() => new() { m_BulletSpeed = 3, m_Range = 3, m_IgnoreGround = false };
}
