namespace Gildrun.Engine;

/// <summary>Writing the player's files so that a crash never leaves half of one.</summary>
public static class Files
{
    /// <summary>Writes beside the file, then swaps. Makes the folder if need be; only the player's account may read the result.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);

        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        string beside = path + ".new";
        using (var file = new FileStream(beside, options))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
    }

    /// <summary>Whether this is the disk saying no, and not a mistake in the code.</summary>
    public static bool IsFailure(Exception failure) => failure is IOException or UnauthorizedAccessException;
}
