using System.Security.Cryptography;
using System.Text;

namespace Gildrun.LocalServer.Identities;

/// <summary>Turns secrets into what may be stored, and makes new ones.</summary>
static class Vault
{
    const int Rounds = 600_000;
    const int SaltBytes = 16, HashBytes = 32, TicketBytes = 32;

    // Without letters and digits that look alike. Five groups of five hold 125 bits.
    const string CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    const int CodeGroups = 5, GroupLetters = 5;

    /// <summary>Takes a quarter of a second by design, so it never runs while others wait for the server.</summary>
    public static byte[] Stretch(string secret, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(secret), salt, Rounds, HashAlgorithmName.SHA256, HashBytes);

    public static bool Fits(byte[] stretched, byte[] stored) => CryptographicOperations.FixedTimeEquals(stretched, stored);

    public static byte[] NewSalt() => RandomNumberGenerator.GetBytes(SaltBytes);

    /// <summary>What proves an identity to the two sign-in paths.</summary>
    public static string NewTicket() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(TicketBytes));

    public static string NewRecoveryCode() => string.Join('-',
        Enumerable.Range(0, CodeGroups).Select(_ => RandomNumberGenerator.GetString(CodeLetters, GroupLetters)));

    /// <summary>A code as it was made, however it is typed.</summary>
    public static string CodeOf(string typed) => string.Join('-',
        new string([.. typed.ToUpperInvariant().Where(CodeLetters.Contains)]).Chunk(GroupLetters).Select(group => new string(group)));
}
