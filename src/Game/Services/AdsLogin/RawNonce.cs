using System.Security.Cryptography;
using System.Text;

namespace Gildrun.Services;

/// <summary>Random texts of which only a digest is shown at first.</summary>
public static class RawNonce
{
    const string Letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";

    public static string GenerateRandomString(int length) => length >= 1
        ? RandomNumberGenerator.GetString(Letters, length)
        : throw new ArgumentException("Expected nonce to have positive length");

    public static string GenerateSHA256NonceFromRawNonce(string rawNonce) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(rawNonce)));

    /// <summary>The digest of a new random text.</summary>
    public static string GetRawNonce(int length) => GenerateSHA256NonceFromRawNonce(GenerateRandomString(length));
}
