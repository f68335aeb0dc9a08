using Gildrun.Config;

namespace Gildrun.Battle.Skills;

/// <summary>Spits volleys at the ground around itself, each a step further clockwise, and rests between its bouts.</summary>
public class Drake : PerkDroneController
{
    const string FlyClip = "run";
    const string ShootClip = "attack";
    const string FireBone = "fire_point";
    const int ShootTrack = 1;
    const float Scatter = 15;

    protected const int BulletBin = 20;

    public Template? m_DrakeBulletPrefab;
    public string m_Sound = "";

    /// <summary>The seconds from the start of its clip to the volley.</summary>
    public float m_DelayAtk = 0.2f;

    /// <summary>The seconds from a volley to the next clip.</summary>
    public float m_FireRate = 0.15f;

    // How far from it the spit lands.
    public float m_MinRange = 2;
    public float m_MaxRange = 3.5f;

    public float m_DeltaShootAngle = 36;

    /// <summary>The degrees that it has swept since it came out.</summary>
    protected float Swept { get; private set; }

    protected virtual bool Rests => true;

    protected virtual void SpitOnce() => Spit(m_DrakeBulletPrefab, -Swept);

    protected void Spit(Template? bullet, float angle)
    {
        // In a duel there is only one to hit, and he is not all around.
        if (m_Hero.GetClosestEnemyHeroInRadius(m_MaxRange) is { } opponent) angle = (Foes.MiddleOf(opponent) - Position).Angle();
        var way = Maths.Direction(angle + Dice.Range(-Scatter, Scatter));
        ((DrakeSkill)Skill).Spit(bullet, m_SkeletonAnim.BonePosition(FireBone), Position + way * Dice.Range(m_MinRange, m_MaxRange));
    }

    protected sealed override IEnumerator<Wait> IShoot()
    {
        m_SkeletonAnim.Play(FlyClip, loop: true);
        while (true)
        {
            float start = Clock.Time;
            while (!Rests || Clock.Time < start + m_AttackAttribute.duration)
            {
                m_SkeletonAnim.Play(ShootClip, track: ShootTrack);
                yield return Wait.Seconds(m_DelayAtk);
                Volley();
                yield return Wait.Seconds(m_FireRate);
            }
            yield return Wait.Seconds(m_AttackAttribute.cooldown);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        GamePrefabManager.CreateRecyleBin(m_DrakeBulletPrefab, BulletBin);
        m_SkeletonAnim.Completed += ClearFinishedShot;
    }

    protected override void OnEnable() => Swept = 0;

    protected override IEnumerable<string> Check() => m_SkeletonAnim.Lacks(FlyClip, ShootClip).Concat(SkillSounds.Check(m_Sound));

    void Volley()
    {
        SkillSounds.Play(m_Sound);
        for (int index = 0; index < m_AttackAttribute.projectileCount; index++) SpitOnce();
        Swept += m_DeltaShootAngle;
    }

    // It would hold its wings still.
    void ClearFinishedShot(ClipPlay play)
    {
        if (play.Track == ShootTrack) m_SkeletonAnim.ClearTrack(ShootTrack);
    }
}
