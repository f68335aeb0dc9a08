using System.Runtime.Serialization;

namespace Gildrun.Battle.Run;

/// <summary>A wave: when it starts, how the camera follows meanwhile, and its subwaves, which all run side by side.</summary>
[DataContract]
public sealed class EnemyWaveModel : LevelRecord
{
    const float MostCameraOffset = 0.5f;

    [DataMember(Name = "WaveName")] public string? m_WaveName;
    [DataMember(Name = "WaveType")] public WaveType m_WaveType;

    /// <summary>Seconds from the start of the round.</summary>
    [DataMember(Name = "StartTime")] public float m_StartTime;

    public CameraProperty m_CamProps = new();
    public List<EnemySubwaveModel> m_ListSubwaveData = [];

    [DataMember]
    string CamProps { get => Json.Write(m_CamProps); set => m_CamProps = Json.Read<CameraProperty>(value) ?? new(); }

    [DataMember]
    List<string> ListSubwaveData { get => Fold(m_ListSubwaveData); set => m_ListSubwaveData = Unfold<EnemySubwaveModel>(value); }

    protected override void Normalize()
    {
        m_CamProps.m_DeltaX = MathF.Min(m_CamProps.m_DeltaX, MostCameraOffset);
        m_CamProps.m_DeltaY = MathF.Min(m_CamProps.m_DeltaY, MostCameraOffset);
    }
}

/// <summary>Normal and big waves keep coming until the next one; elites and bosses come once.</summary>
public enum WaveType { Normal, Big, Elite, Boss }
