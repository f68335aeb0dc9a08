/*
 * Hangs the starfish's spin on the stages of its base class. Begin draws a way round and shows the
 * thin lines, Whirl lays the body down and lights the beams, and Tick turns the picture while the
 * doing lasts. The picture and the beams take the same m_Way, so they turn in the same sense.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>The starfish winds itself up and whirls on the spot, one way or the other, and its beams go round with it.</summary>
public sealed class StarfishCircularShoot : WaitAndDoStuffBehavior
{
    readonly Act22_Starfish1 m_Starfish;
    readonly StarfishBeams m_Beams;
    readonly float m_RotateSpeed;

    int m_Way;

    public StarfishCircularShoot(Act22_Starfish1 boss, string animationName, float duration, float rotateSpeed, StarfishBeams beams)
        : base(boss, animationName, duration)
    {
        m_Starfish = boss;
        m_Beams = beams;
        m_RotateSpeed = rotateSpeed;
        OnDoSomething = Whirl;
        OnEndDoSomething = beams.Stop;
    }

    public override void Initialize() => m_Beams.Prepare();

    public override void Tick()
    {
        if (isDoing) m_Starfish.Turn(m_RotateSpeed * m_Way);
    }

    protected override void Begin()
    {
        m_Way = Dice.Chance(0.5f) ? -1 : 1;
        m_Beams.Announce(m_Way);
        BossSounds.Laser();
    }

    protected override void TidyUp()
    {
        base.TidyUp();
        // Stop is also the end callback; a second call finds no beams left and changes nothing.
        m_Beams.Stop();
        m_Starfish.GetUp();
    }

    void Whirl()
    {
        m_Starfish.LieDown();
        m_Beams.Burn(m_Boss);
    }
}
