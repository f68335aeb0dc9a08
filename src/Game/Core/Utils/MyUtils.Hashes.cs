/*
 * Turns texts and bytes into hash strings, and converts between hex, Base64 and bytes. The text
 * overloads encode as UTF-8 and hand over to the byte overloads, so a text and its UTF-8 bytes
 * give the same result.
 */
using System.Security.Cryptography;
using System.Text;

namespace Gildrun.Core;

public static partial class MyUtils
{
    /// <summary>For cache names and the server's checksum header; it protects nothing.</summary>
    public static string Md5Sum(string text) => Md5Sum(Encoding.UTF8.GetBytes(text));

    public static string Md5Sum(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>A fingerprint: pairs of digits with colons between them.</summary>
    public static string SHA1Sum(string text) => SHA1Sum(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Lower-case hex, two digits a byte: bytes 0x0A and 0xFF read "0a:ff".
    /// </summary>
    public static string SHA1Sum(byte[] bytes) => string.Join(':', SHA1.HashData(bytes).Select(part => $"{part:x2}"));

    public static string SHA256Sum(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// An odd last digit is dropped, so "abc" gives the single byte 0xAB; a character that is no
    /// hex digit throws FormatException.
    /// </summary>
    public static byte[] BytesFromHexString(string hex) => Convert.FromHexString(hex.AsSpan(0, hex.Length / 2 * 2));

    /// <summary>
    /// Colons are removed first, so the output of SHA1Sum can be passed in as it is.
    /// </summary>
    public static string HexStringToBase64(string hex) => Base64Encode(BytesFromHexString(hex.Replace(":", "")));

    public static string Base64Encode(byte[] bytes) => Convert.ToBase64String(bytes);

    public static string Base64Encode(string text) => Base64Encode(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Only for Base64 that holds UTF-8 text: other bytes would come back as replacement
    /// characters. Malformed Base64 throws FormatException.
    /// </summary>
    public static string Base64Decode(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));
}
