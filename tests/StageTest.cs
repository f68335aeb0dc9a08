namespace Gildrun.Tests;

/// <summary>
/// A test on an empty stage, with a seed, a faked calendar and a data folder of its own. An error that nobody expected fails it.
/// </summary>
[GoOnAtOnce]
public abstract class StageTest : IDisposable
{
    protected static readonly DateTime Noon = new(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc);

    readonly List<string> m_Errors = [];
    readonly string m_Data = Directory.CreateTempSubdirectory("gildrun-test-").FullName;

    protected StageTest()
    {
        Folders.Data = m_Data;
        Stage.Reset();
        ComponentTypes.Include(GetType().Assembly);
        Dice.Seed(1);
        Clock.Fake(Noon);
        Workers.InOrder = true;
        Log.Written += Collect;
    }

    public void Dispose()
    {
        Leave();
        Log.Written -= Collect;
        Directory.Delete(m_Data, recursive: true);
        GC.SuppressFinalize(this);
        Assert.True(m_Errors.Count == 0, string.Join("\n", m_Errors.Take(5)));
    }

    protected static void Frames(int count = 1)
    {
        for (int frame = 0; frame < count; frame++) Stage.Step();
    }

    /// <summary>Plays that much real time, at 60 frames a second.</summary>
    protected static void Seconds(float seconds) => Frames((int)MathF.Round(seconds / Stage.UsualFrame));

    /// <summary>
    /// The bytes that doing something allocates each time: the least of a few times, since a collection that another thread sets off
    /// falsifies the count.
    /// </summary>
    protected static long GarbageOf(Action work) => Enumerable.Range(0, 3).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });

    /// <summary>Plays until the condition holds, and fails when it does not in time.</summary>
    protected void PlayUntil(Func<bool> condition, float mostSeconds = 10)
    {
        for (float end = Clock.RealTime + mostSeconds; !condition(); Stage.Step())
            if (Clock.RealTime > end) Assert.Fail($"Still waiting after {mostSeconds} s. {m_Errors.FirstOrDefault()}");
    }

    /// <summary>Plays until a task has ended, and answers its result.</summary>
    protected T Await<T>(Task<T> task, float mostSeconds = 10)
    {
        Await((Task)task, mostSeconds);
        return task.Result;
    }

    protected void Await(Task task, float mostSeconds = 10)
    {
        PlayUntil(() => task.IsCompleted, mostSeconds);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Asserts that errors with these words were logged, and forgives them.</summary>
    protected void ExpectError(string words)
    {
        lock (m_Errors)
            Assert.True(
                m_Errors.RemoveAll(error => error.Contains(words)) > 0, $"No error says \"{words}\". {string.Join("\n", m_Errors)}");
    }

    /// <summary>Lets go of all that the test has opened.</summary>
    protected virtual void Leave() => Stage.Reset();

    void Collect(LogLevel level, string line)
    {
        if (level != LogLevel.Error) return;
        lock (m_Errors) m_Errors.Add(line);
    }
}
