namespace Gildrun.Engine;

/// <summary>
/// A plain player of one state at a time, by name or hash. A state is a clip of the figure on or below its object;
/// without such a clip it is one pass of the effect there, or just <see cref="Seconds"/> of time.
/// </summary>
public sealed class StatePlayer : Component
{
    Figure? m_Figure;
    Particles? m_Effect;
    ClipPlay m_Play;
    float m_Seconds;
    bool m_Loops;
    int m_Plays;

    /// <summary>The state has passed one of the <see cref="Marks"/>, or its clip an event.</summary>
    public event Action<string>? Happened;

    /// <summary>The state of that name has played through.</summary>
    public event Action<string>? Completed;

    /// <summary>Names of states that are no clips, so that they can be played by hash.</summary>
    public string[] States { get; set; } = [];

    /// <summary>How long a state is that is no clip; unless given, as long as the effect.</summary>
    public float? Seconds { get; set; }

    /// <summary>Events of its own, told in every state.</summary>
    public StateMark[] Marks { get; set; } = [];

    public float Speed { get; set; } = 1;

    public string State { get; private set; } = "";

    /// <summary>How many times the state has played through: 0.5 is half way, 2 is twice round a loop.</summary>
    public float NormalizedTime { get; private set; }

    public bool IsRunning => State != "" && (m_Loops || NormalizedTime < 1);

    /// <summary>The number of a name, the same in every run.</summary>
    public static int Hash(string state)
    {
        const uint Start = 2166136261, Prime = 16777619;
        uint hash = Start;
        foreach (char letter in state) hash = (hash ^ letter) * Prime;
        return (int)hash;
    }

    /// <summary>Plays the state of that hash; an unknown one changes nothing.</summary>
    public void Play(int hash, float normalizedTime = 0)
    {
        if (NameOf(hash) is { } state) Play(state, normalizedTime);
    }

    public void Play(string state, float normalizedTime = 0)
    {
        FindParts();
        State = state;
        NormalizedTime = normalizedTime;
        m_Plays = m_Plays + 1;
        m_Loops = m_Figure?.Data?.FindClip(state)?.Loops ?? false;
        m_Play = m_Figure?.Play(state, m_Loops, blend: 0) ?? default;
        m_Seconds = m_Play.Exists ? m_Play.Seconds : Seconds ?? m_Effect?.Duration ?? 0;
        m_Play.From(normalizedTime * m_Seconds).AtSpeed(Speed);
        m_Effect?.Restart();
    }

    protected override void OnFrame()
    {
        if (!IsRunning) return;

        m_Play.AtSpeed(Speed);
        m_Effect?.Speed = Speed;
        float from = NormalizedTime, to = m_Seconds > 0 ? from + Clock.Delta * Speed / m_Seconds : 1;
        NormalizedTime = m_Loops ? to : MathF.Min(to, 1);

        // A listener may play another state, of which the rest of this one must not be told.
        for (int pass = (int)from, play = m_Plays; pass <= (m_Loops ? (int)to : 0); pass++)
        {
            foreach (var mark in Marks)
                if (play == m_Plays && pass + mark.Share >= from && (pass + mark.Share < to || !IsRunning)) Tell(mark.Name);
            if (play == m_Plays && to >= pass + 1) Log.Guard("Telling of a state's end", Completed, State);
        }
    }

    void FindParts()
    {
        m_Effect ??= Object.GetInChildren<Particles>(includeHidden: true);
        if (m_Figure is not null) return;

        m_Figure = Object.GetInChildren<Figure>(includeHidden: true);
        if (m_Figure is not null) m_Figure.Happened += TellOfClip;
    }

    string? NameOf(int hash)
    {
        FindParts();
        foreach (string state in States)
            if (Hash(state) == hash) return state;
        return m_Figure?.Data?.ClipOfHash(hash);
    }

    void TellOfClip(ClipPlay play, string name) => Tell(name);

    void Tell(string name) => Log.Guard("Telling of a state's event", Happened, name);
}
