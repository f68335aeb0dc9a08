using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A slowly turning wheel of beams. Thin lines go round first, and tell where they will burn and which way they turn.</summary>
public sealed class StarfishBeams : Component
{
    static readonly EnemyGunModel s_Laser = new() { m_BeLazer = true, m_Piercing = true, m_IgnoreGround = true };

    public Template? m_Beam;
    public float m_DegreesPerSecond = 30;

    /// <summary>One for each beam, turned to its place in the wheel.</summary>
    [Child] Line[] m_Lines = [];

    readonly List<E_BulletController> m_Burning = [];
    int m_Way;

    public void Prepare() => GamePrefabManager.CreateRecyleBin(m_Beam, m_Lines.Length);

    /// <param name="way">1 against the clock, -1 with it.</param>
    public void Announce(int way)
    {
        m_Way = way;
        Object.LocalRotation = Dice.Range(0f, 360f);
        ShowLines(true);
    }

    public void Burn(BossController owner)
    {
        ShowLines(false);
        foreach (var line in m_Lines)
        {
            if (E_BulletController.Load(m_Beam, Position, s_Laser, owner) is not { } beam) continue;
            beam.m_LaserSeconds = float.PositiveInfinity;
            beam.OnEndBullet = Forget;
            beam.StartMove(line.Object.Right);
            m_Burning.Add(beam);
        }
    }

    public void Stop()
    {
        m_Way = 0;
        ShowLines(false);
        foreach (var beam in m_Burning.ToArray()) beam.EndMove();
        m_Burning.Clear();
    }

    protected override void OnFrame()
    {
        float turn = m_Way * m_DegreesPerSecond * Clock.Delta;
        Object.LocalRotation += turn;
        foreach (var beam in m_Burning)
        {
            beam.Position = Position;
            beam.Head(beam.m_MoveDirect.Rotated(turn));
        }
    }

    void Forget(E_BulletController beam) => m_Burning.Remove(beam);

    void ShowLines(bool shown)
    {
        foreach (var line in m_Lines) line.SetActive(shown);
    }
}
