using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>One kind of <c>play KIND:N</c>: something that is played to its end, by the bot or by hand.</summary>
public abstract class PlaySwitch : Switch
{
    float m_NextShot;

    /// <summary>Its name and its own options, as in "story:WORLD [--gear LEVEL]".</summary>
    protected abstract string Kind { get; }

    protected sealed override string Usage => $"play {Kind}";
    protected override string SharedOptions => $"[--bot [--still]] {Session.Options} [--every SECONDS]";

    protected Arguments Arguments { get; private set; } = null!;
    protected Session Session { get; private set; } = null!;

    /// <summary>The word that names the kind, with what follows its colon.</summary>
    protected Pick Asked => new(Arguments.Word(1)!);

    /// <summary>The world that the player has reached unless --reach says otherwise; null for a new player.</summary>
    protected virtual int? UsualReach => null;

    float ShotEvery => Arguments.Number("every", 5f);

    protected sealed override Outcome Do(Arguments arguments)
    {
        if (arguments.Has("fast") && !arguments.Has("bot")) throw new UsageException("Only the bot can play --fast");

        Arguments = arguments;
        var session = new Session(arguments) { UsualReach = UsualReach };
        return session.Play(async () =>
        {
            await StartUp.MakeReady();
            return await PlayIn(session, arguments);
        });
    }

    /// <summary>Plays as a part of a session that has begun, with a player who is ready.</summary>
    public async Task<Outcome> PlayIn(Session session, Arguments arguments)
    {
        Arguments = arguments;
        Session = session;
        m_NextShot = Clock.RealTime + ShotEvery;
        var line = new LastLine();
        try
        {
            return new Outcome(await Play(line), line);
        }
        catch (Tour.StuckException stuck)
        {
            line["wanted"] = stuck.Message;
            return new Outcome(EndAsStuck(line), line);
        }
    }

    /// <summary>Says where nothing goes on. Answers false, as such a play does.</summary>
    protected static bool EndAsStuck(LastLine line)
    {
        line["stuck_at"] = Tour.Place;
        return false;
    }

    /// <summary>Plays and answers whether it came to its end.</summary>
    protected abstract Task<bool> Play(LastLine line);

    /// <exception cref="UsageException">No such number follows the colon.</exception>
    protected int Number(int least, int most) =>
        Asked.Number(least, most) ?? throw new UsageException($"Name the run, as in {Asked.Name}:{least}");

    /// <summary>To be called once a frame: keeps a picture as often as --every says.</summary>
    protected void ShootIfDue(string name)
    {
        if (Clock.RealTime < m_NextShot) return;

        m_NextShot = Clock.RealTime + ShotEvery;
        Session.Shoot(name);
    }
}
