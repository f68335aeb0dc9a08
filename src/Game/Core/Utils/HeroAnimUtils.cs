/*
 * Maps a hero's weapon pose number to clip names, while the constants name clips that do not
 * depend on the pose. The three getters share one lookup, so a pose's attack, pose and dance clips
 * come from the same row.
 */
namespace Gildrun.Core;

/// <summary>The names of a hero's clips; attack, pose and dance follow the way the weapon is held.</summary>
public static class HeroAnimUtils
{
    public const string APPEAR = "appear";
    public const string IDLE_ANIM = "idle";
    public const string HITTED_ANIM = "hitted";
    public const string RUN_ANIM = "run";
    public const string RUN_BACK_ANIM = "run";
    public const string DIE_ANIM = "die";
    public const string FRAME_SLASH = "Slash";

    /// <summary>
    /// Row order is the numbering: pose 1 is the first row, so a row inserted midway renumbers
    /// those after it. Pose 5 shares its dance with pose 3.
    /// </summary>
    static readonly (string Attack, string Pose, string Dance)[] s_Poses =
    [
        ("attack_gun1", "pose_gun1", "dance_gun1"),
        ("attack_gun2", "pose_gun2", "dance_gun2"),
        ("attack_melee_1", "pose_melee_1", "dance_melee_1"),
        ("attack_melee_2", "pose_melee_2", "dance_melee_2"),
        ("attack_melee_3", "pose_melee_3", "dance_melee_1"),
        ("attack_gun3", "pose_gun3", "dance_gun3"),
    ];

    public static string GetAttackAnim(int pose) => Clips(pose).Attack;

    public static string GetPoseAnim(int pose) => Clips(pose).Pose;

    public static string GetDanceAnim(int pose) => Clips(pose).Dance;

    /// <summary>
    /// Poses count from 1 and the array from 0, so pose 6 reads index 5. Any number outside 1 to 6
    /// gets the first row instead of throwing.
    /// </summary>
    static (string Attack, string Pose, string Dance) Clips(int pose) => s_Poses[pose >= 1 && pose <= s_Poses.Length ? pose - 1 : 0];
}
