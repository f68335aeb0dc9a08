/*
 * Serves enemy and enemy weapon rows, and builds from them the models that a run works with. A
 * lookup finds the row, the builder copies its numbers into a new model, and AddHabits adds what
 * the row's optional data holds. Flags are stored as numbers and count as set when above zero, and
 * texts that name an enum value pass through Leniently. A missing row travels through the lookups
 * and builders as null, so callers must be ready for it.
 */
using Gildrun.Core;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBEnemy> GetListDBEnemies() => GetList<DBEnemy>();

    public static DBEnemy? GetDBEnemyByNameCode(string? name_code, List<DBEnemy>? listEnemy = null) =>
        First(row => row.name_code == name_code, listEnemy);

    /// <summary>
    /// The result is null when the enemy is unknown or its row carries no data, so null does not
    /// tell the two apart.
    /// </summary>
    public static Dictionary<string, List<string>>? GetEnemySkinList(string? name_code) => GetDBEnemyByNameCode(name_code)?.data?.skins;

    public static ZombieModel? GetZombieModelByNameCode(string? nameCode, List<DBEnemy>? listEnemy = null) =>
        GetZombieModelFromDBEnemy(GetDBEnemyByNameCode(nameCode, listEnemy));

    /// <summary>
    /// The model is made anew on each call, so a caller may change its numbers without touching the
    /// row.
    /// </summary>
    public static ZombieModel? GetZombieModelFromDBEnemy(DBEnemy? enemy)
    {
        if (enemy is null) return null;

        var model = new ZombieModel
        {
            m_EnemyRank = Leniently<EnemyRank>(enemy.type),
            m_EnemyMoveType = Leniently<ZombieModel.EnemyMoveType>(enemy.move_type),
            m_MoveSpeed = enemy.move_speed,
            m_HP = enemy.hp,
            m_DamShot = enemy.atk_ds,
            m_DamMelee = enemy.atk_dm,
            m_CoolDownATK = enemy.atk_cd,
            m_SpawnRadius = enemy.spawn_radius,
        };
        // The rank decides which name code is filled: a boss gets m_BossNameCode, any other rank
        // m_EnemyNameCode. The other field keeps its default, so check m_EnemyRank before reading
        // either.
        if (model.m_EnemyRank == EnemyRank.Boss) model.m_BossNameCode = Leniently<BossNameCode>(enemy.name_code);
        else model.m_EnemyNameCode = Leniently<EnemyNameCode>(enemy.name_code);

        // A row without data leaves the habits at the defaults of ZombieModel.
        if (enemy.data is { } data) AddHabits(model, data);
        return model;
    }

    public static List<DBEnemyWeapon> GetListDBEnemyWeapon() => GetList<DBEnemyWeapon>();

    public static DBEnemyWeapon? GetDBEnemyWeaponByNameCode(string? name_code) => GetItemById<DBEnemyWeapon>(name_code);

    public static EnemyGunModel? GetEnemyGunModelByNameCode(string? name_code)
    {
        if (GetDBEnemyWeaponByNameCode(name_code) is not { } gun) return null;

        // An empty data object stands in for a missing one, so the aim, ground, range and prefab
        // fields below fall back to its defaults.
        var data = gun.data ?? new EnemyWeaponData();
        return new EnemyGunModel
        {
            m_NameCode = gun.name_code,
            m_FireType = Leniently<FireType>(gun.fire_type),
            m_BulletsPerShot = gun.bullets_per_shot,
            m_BulletDeltaTime = gun.bullet_delta_time,
            m_BulletAngleAccurency = gun.bullet_angle_accuracy,
            m_BulletSpeed = gun.bullet_speed,
            m_BulletDeltaAngle = gun.bullet_delta_angle,
            m_Phase1 = gun.phase1,
            m_KnockBack = gun.knockback,
            m_BulletAccelerate = gun.bullet_accelerate,
            m_BulletGravityScale = gun.bullet_gravity_scale,
            m_AngleVelocity = gun.angle_velocity,
            m_BoomAtImpact = gun.boom_at_impact > 0,
            m_GroundReflect = gun.ground_reflect > 0,
            m_Homing = gun.homing > 0,
            m_Piercing = gun.piercing > 0,
            m_Removable = gun.removable > 0,
            m_ReflectCount = gun.reflect_count,
            m_BatchCount = gun.batch_count,
            m_BatchDelay = gun.batch_delay,
            m_BeLazer = gun.be_lazer > 0,
            m_DefaultAimAngle = data.default_aim_angle,
            m_AimAtPlayer = data.aim_at_player > 0,
            m_IgnoreGround = data.ignore_ground > 0,
            m_Range = data.range,
            m_BulletPrefab = data.bullet_prefab,
        };
    }

    static void AddHabits(ZombieModel model, DBEnemyData data)
    {
        model.m_Gun = data.gun;
        model.m_AutoExpire = data.auto_expire > 0;
        model.m_ExpireTime = data.expire_time;
        model.m_SpawnOutsideBound = data.spawn_outside_bound > 0;
        model.m_DropGold = data.drop_gold > 0;
        model.m_TimeUpdate = data.time_update;
        model.m_DefaultAOEOnDeath = data.default_aoe_die > 0;
        // The effect needs both the flag and a type other than None; "not" binds to None alone, so
        // effect holds the parsed type whenever the test passes. With default_aoe_die 1 and type
        // None, m_DefaultAOEOnDeath is true while m_AOEOnDeath is left unset.
        if (model.m_DefaultAOEOnDeath && Leniently<DamEffect>(data.aoe_type) is not DamEffect.None and var effect)
            model.m_AOEOnDeath = new DamEffectModel { m_Type = effect, m_EffectTime = data.aoe_time, m_EffectValue = data.aoe_value };
    }

    static T Leniently<T>(string text) where T : struct, Enum => Enums.NamedOrNumbered<T>(text, ignoreCase: true);
}
