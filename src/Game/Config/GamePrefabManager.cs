using System.Diagnostics.CodeAnalysis;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Config;

/// <summary>Hands out the templates of a battle, each with a filled bin in the pool, so that no wave has to make objects.</summary>
public sealed partial class GamePrefabManager
{
    const int BossBin = 5;
    const int BulletBin = 50;
    const int DamageEffectBin = 10;
    const int StatusIconBin = 4;

    /// <summary>For kinds that are still registered when a new battle begins.</summary>
    const int LeftOverBin = 5;

    static GamePrefabManager? s_Instance;

    // Asked at every spawn and every shot, so no key is put together from texts.
    readonly Dictionary<(string Code, string Skin), Template> m_Enemies = [];
    readonly Dictionary<string, Template> m_Bullets = [];
    readonly Dictionary<DamEffect, Template?> m_DamageEffects = [];
    readonly Dictionary<AlignmentStatus, Template?> m_StatusIcons = [];

    public static GamePrefabManager getInstance() => s_Instance ??= new GamePrefabManager();

    /// <summary>Gives a template a bin with so many copies, unless it has one: the first size asked for counts.</summary>
    public static void CreateRecyleBin(Template? template, int amount)
    {
        if (LacksBin(template)) TrashMan.manageRecycleBin(new TrashManRecycleBin(template) { instancesToPreallocate = amount });
    }

    public static void CreateRecyleBinPersist(Template? template, int amount)
    {
        if (LacksBin(template)) TrashMan.manageRecycleBin(new(template) { instancesToPreallocate = amount, persistBetweenScenes = true });
    }

    public static void CreateRecyleBinWithHardLimit(Template? template, int amount, int hardLimit)
    {
        if (LacksBin(template))
            TrashMan.manageRecycleBin(new(template) { instancesToPreallocate = amount, imposeHardLimit = true, hardLimit = hardLimit });
    }

    /// <summary>Called when a battle scene is created.</summary>
    public void LoadPrefabs()
    {
        LoadSinglePrefab();
        LoadHashtablePrefab();
    }

    public void LoadHashtablePrefab()
    {
        foreach (var template in m_Enemies.Values.Concat(m_Bullets.Values).ToArray()) CreateRecyleBin(template, LeftOverBin);
    }

    /// <summary>Has every registered kind of enemy pool what it spawns in turn.</summary>
    public void LoadAllPrefabs()
    {
        foreach (var template in m_Enemies.Values.ToArray()) SampleOf<EnemyController>(template)?.LoadPrefabs();
    }

    public Template? FindPrefabEnemy(string nameCode, string? skinName = null) => m_Enemies.GetValueOrDefault((nameCode, skinName ?? ""));

    /// <summary>The template of a boss or, when there is none named, of an enemy. A boss has one template for all its skins.</summary>
    public Template? GetPrefabEnemy(EnemyNameCode enemyClass, BossNameCode bossClass, string? skin_name = null)
    {
        bool isBoss = bossClass != BossNameCode.None;
        string code = (isBoss ? Enum.GetName(bossClass) : Enum.GetName(enemyClass)) ?? "";
        if (FindPrefabEnemy(code, skin_name) is { } known) return known;

        var loaded = isBoss ? GameUtils.LoadPrefabBoss(bossClass) : GameUtils.LoadPrefabZombie(enemyClass, skin_name);
        if (loaded is null) return null;

        m_Enemies[(code, skin_name ?? "")] = loaded;
        CreateRecyleBin(loaded, isBoss ? BossBin : IsBuffHolder(enemyClass) ? 1 : GameConfigManager.getInstance().CF_ENEMY_INIT_NUM);
        return loaded;
    }

    public Template? FindPrefabEnemyBullet(string nameCode) => m_Bullets.GetValueOrDefault(nameCode);

    /// <summary>The bullet that a gun names, else the one that is called like the gun.</summary>
    public Template? GetPrefabEnemyBullet(EnemyGunModel gun) =>
        GetPrefabEnemyBullet(gun.m_BulletPrefab) ?? GetPrefabEnemyBullet(gun.m_NameCode);

    public Template? GetPrefabEnemyBullet(string? nameCode)
    {
        if (string.IsNullOrEmpty(nameCode)) return null;
        if (FindPrefabEnemyBullet(nameCode) is { } known) return known;
        if (GameUtils.LoadPrefabEnemyBullet(nameCode) is not { } loaded) return null;

        m_Bullets[nameCode] = loaded;
        CreateRecyleBin(loaded, BulletBin);
        CreateRecyleBin(SampleOf<E_BulletController>(loaded)?.m_ImpactEffect, BulletBin);
        return loaded;
    }

    public Template? GetPrefabDamFX(DamEffect effect) => m_DamageEffects.TryGetValue(effect, out var known)
        ? known
        : m_DamageEffects[effect] = Pooled($"Prefabs/Gameplay/Effect/PerkFX/FX_{effect}", DamageEffectBin);

    public Template? GetAlignmentDmgIcon(AlignmentStatus status)
    {
        if (status == AlignmentStatus.None) return null;
        if (m_StatusIcons.TryGetValue(status, out var known)) return known;
        return m_StatusIcons[status] = Pooled($"Prefabs/Gameplay/StatusAlignmentIcon/StatusAlignment_{status}", StatusIconBin);
    }

    /// <summary>Pools and loads what shows on a hero who is chilled, bound or marked, before the first boss or trap does it to him.</summary>
    public void LoadStatuses() => Assets.PreloadArtOf(
        [GetPrefabDamFX(DamEffect.Ice), .. Enum.GetValues<AlignmentStatus>().Select(GetAlignmentDmgIcon)]);

    /// <summary>Called between two endless rounds; the bins stay.</summary>
    public void ClearPrefabEnemy()
    {
        m_Enemies.Clear();
        m_Bullets.Clear();
    }

    /// <summary>Called when a battle scene is destroyed.</summary>
    public void ClearAllPrefabs()
    {
        ClearPrefabEnemy();
        m_DamageEffects.Clear();
        m_StatusIcons.Clear();
    }

    static bool LacksBin([NotNullWhen(true)] Template? template) =>
        template is not null && TrashMan.checkBeforeManageRecycleBin(template.Name);

    static bool IsBuffHolder(EnemyNameCode code) => code is >= EnemyNameCode.endless_orc_atk and <= EnemyNameCode.endless_orc_crit_dmg;

    static T? SampleOf<T>(Template template) where T : class => TrashMan.recycleBinFor(template)?.Sample?.Get<T>();

    static Template? Pooled(string path, int amount)
    {
        var template = Template.Find(path);
        CreateRecyleBin(template, amount);
        return template;
    }

    [OnReset]
    static void Reset() => s_Instance = null;
}
