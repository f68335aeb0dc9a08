namespace Gildrun.ContentBuilder.Text;

/// <summary>One or more mistakes in the content, a line each: file, line and what is wrong.</summary>
public sealed class ContentException(string message) : Exception(message)
{
    public static void ThrowIfAny(string[] mistakes)
    {
        if (mistakes.Length > 0) throw new ContentException(string.Join('\n', mistakes));
    }
}
