namespace Gildrun.Tests.Host;

public sealed class FolderClaimTests : StageTest
{
    [Fact]
    public void AFolderHasOneHolderAtATime()
    {
        using (var first = new FolderClaim(Folders.Data, TimeSpan.Zero))
        {
            using var second = new FolderClaim(Folders.Data, TimeSpan.Zero);
            Assert.Equal((false, true), (first.IsRefused, second.IsRefused));
        }

        using var next = new FolderClaim(Folders.Data, TimeSpan.Zero);
        Assert.False(next.IsRefused);
    }

    [Fact]
    public void AHolderWhoHasAnnouncedHisEndIsWaitedFor()
    {
        var first = new FolderClaim(Folders.Data, TimeSpan.Zero);
        first.AnnounceEnd();
        FolderClaim? second = null;
        var waiter = new Thread(() => second = new FolderClaim(Folders.Data, TimeSpan.Zero));
        waiter.Start();
        Assert.False(waiter.Join(TimeSpan.FromSeconds(0.2)));

        first.Dispose();
        waiter.Join();
        using var third = new FolderClaim(Folders.Data, TimeSpan.Zero);
        Assert.Equal((false, true), (second!.IsRefused, third.IsRefused));
        second.Dispose();
    }

    [Fact]
    public void AFolderThatCannotBeMadeIsNotTakenForAnotherGames()
    {
        string file = Path.Combine(Folders.Data, "file");
        File.WriteAllText(file, "");

        using var claim = new FolderClaim(Path.Combine(file, "below"), TimeSpan.Zero);

        Assert.False(claim.IsRefused);
    }
}
