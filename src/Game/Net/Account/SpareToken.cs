using System.Text;

namespace Gildrun.Net;

/// <summary>A second copy of the token, apart from the preferences: it is a guest's only proof of owning the account.</summary>
static class SpareToken
{
    public const string FileName = "account.token";

    static string FilePath => Path.Combine(Folders.Data, FileName);

    /// <summary>Empty when there is none, or none that can be read.</summary>
    public static string Read()
    {
        string token = "";
        Log.Guard("Reading the spare token", () => token = File.Exists(FilePath) ? File.ReadAllText(FilePath).Trim() : "");
        return token;
    }

    public static void Keep(string token)
    {
        if (Read() != token) Log.Guard("Keeping the spare token", () => Files.Replace(FilePath, Encoding.UTF8.GetBytes(token)));
    }

    public static void Discard()
    {
        if (File.Exists(FilePath)) Log.Guard("Discarding the spare token", () => File.Delete(FilePath));
    }
}
