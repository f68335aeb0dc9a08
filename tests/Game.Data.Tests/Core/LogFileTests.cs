/*
 * Checks that the log stays within two files of bounded size with its newest lines kept, and that
 * a failing write does not reach the game when the log is disposed.
 */
using Gildrun.Core;

namespace Gildrun.Tests;

public sealed class LogFileTests : GameTest
{
    [Fact]
    public void ALongRunKeepsItsNewestLinesInTwoFilesOfBoundedSize()
    {
        // A line is 16384 dots and a number, and all lines together come to about three times
        // MostBytes, so the log has to change files on the way.
        const int LineBytes = 16 << 10, Lines = 3 * LogFile.MostBytes / LineBytes;
        string folder = Path.Combine(Folders.Data, "logs");
        using (new LogFile(folder))
        {
            for (int line = 1; line <= Lines; line++) Log.Warning($"{new string('.', LineBytes)} {line}");
        }

        var files = new DirectoryInfo(folder).GetFiles();
        Assert.Equal([LogFile.FileName, LogFile.OlderFileName], files.Select(file => file.Name).Order());
        Assert.All(files, file => Assert.InRange(file.Length, 1, LogFile.MostBytes + 2 * LineBytes));
        Assert.EndsWith($" {Lines}", File.ReadLines(Path.Combine(folder, LogFile.FileName)).Last());
    }

    [Fact]
    public void AFullDiskEndsTheLogButNotTheGame()
    {
        const string FullDisk = "/dev/full";
        if (!File.Exists(FullDisk)) return;

        // Writing to this device fails for lack of space, so the link gives a full disk without
        // filling one.
        File.CreateSymbolicLink(Path.Combine(Folders.Data, LogFile.FileName), FullDisk);
        var log = new LogFile(Folders.Data);
        Log.Warning("No room for this");

        Assert.Null(Record.Exception(log.Dispose));
    }
}
