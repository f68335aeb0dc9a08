using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Reads the lines of clips, in rigs and in figures that move in their own way.</summary>
public sealed class ClipReader(Rig rig)
{
    Clip? m_Clip;
    float[] m_Times = [];

    public void Take(string[] words)
    {
        switch (words[0])
        {
            case "clip" or "anim": Start(words); break;
            case "play": Play(words); break;
            case "at": m_Times = [.. words.Skip(1).Select(ArtReader.Number)]; break;
            case "key": Tracks(words, adds: false); break;
            case "add": Tracks(words, adds: true); break;
            case "same": Same(words); break;
            case "show": Show(words); break;
            case "event": Open.Signals.Add(new Signal(words[1], ArtReader.Number(words[2]))); break;
            default: throw new FormatException("unknown word " + words[0]);
        }
    }

    Clip Open => m_Clip ?? throw new FormatException("no clip to put this in");

    /// <summary>clip NAME seconds [loop] starts anew; clip NAME alone adds to what the rig has by that name.</summary>
    void Start(string[] words)
    {
        m_Clip = words.Length > 2
            ? new Clip(words[1], ArtReader.Number(words[2]), words.Contains("loop"))
            : rig.Find(words[1])?.Copy() ?? throw new FormatException("no length given");
        rig.Set(m_Clip);
        m_Times = [];
    }

    /// <summary>play NAME[*|!event] MOTION [speed]: another name for a motion; "*" stands for its start, loop and end.</summary>
    void Play(string[] words)
    {
        var speed = words.Length > 3 ? ArtReader.Number(words[3]) : 1;
        foreach (var (name, signal, motion) in new Need(words[1] + "=" + words[2]).Clips())
            rig.Aliases[name] = new Alias(motion ?? words[2], signal, speed);
    }

    /// <summary>key BONE rot values... y values...</summary>
    void Tracks(string[] words, bool adds)
    {
        var bone = KnownBone(words[1]);
        for (int i = 2; i < words.Length;)
        {
            if (!Enum.TryParse<Channel>(words[i], true, out var channel)) throw new FormatException("unknown channel " + words[i]);
            var values = words.Skip(i + 1).TakeWhile(word => !char.IsLetter(word[0])).ToArray();
            var curve = Curve.Read(values, m_Times, Open.Loops, channel == Channel.Rot);
            if (adds && !Open.Loops && curve.Keys[^1].Value % 360 != 0)
                throw new FormatException("what is added must end at 0, or it stays");
            Open.Tracks.RemoveAll(track => track.Bone == bone && track.Channel == channel && track.Adds == adds);
            Open.Tracks.Add(new(bone, channel, adds, curve));
            i += values.Length + 1;
        }
    }

    /// <summary>same BONE OTHER later: moves like the other bone, that part of the loop later.</summary>
    void Same(string[] words)
    {
        var bone = KnownBone(words[1]);
        var later = words.Length > 3 ? ArtReader.Number(words[3]) : 0;
        foreach (var track in Open.Tracks.Where(track => track.Bone == words[2]).ToArray())
            Open.Tracks.Add(track with { Bone = bone, Curve = track.Curve.Later(later) });
    }

    /// <summary>show SLOT picture@time ...</summary>
    void Show(string[] words)
    {
        foreach (var word in words.Skip(2))
        {
            var parts = word.Split('@');
            Open.Showings.Add(new(words[1], parts.Length > 1 ? ArtReader.Number(parts[1]) : 0, parts[0]));
        }
    }

    string KnownBone(string name) => rig.HasBone(name) ? name : throw new FormatException($"{rig.Name} has no bone {name}");
}
