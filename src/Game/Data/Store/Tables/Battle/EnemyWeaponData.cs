namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>How an enemy's gun aims, and its bullet.</summary>
public sealed class EnemyWeaponData
{
    public int ignore_ground;
    public int aim_at_player = 1;
    public float default_aim_angle;
    public float range = 10;
    public string bullet_prefab = "";
}
