using System.Security.Cryptography;
using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>The bundles that were published to this server. Their rows stand in its file, and their contents in a folder beside it.</summary>
sealed class BundleBook(SQLiteConnection file, string folder)
{
    const long LargestBundle = 256 << 20;

    public List<BundleRow> All => file.Query<BundleRow>("select * from Bundle order by Name, Version");

    public BundleRow? Find(string name, int version) => file.Find<BundleRow>(KeyOf(name, version));

    /// <summary>Where the content lies. Nobody but this server chooses the name.</summary>
    public string FileOf(BundleRow bundle) => Path.Combine(folder, bundle.Sha256);

    public void Publish(string name, int version, string source)
    {
        if (name.Length is 0 or > 40 || !name.All(letter => char.IsAsciiLetterLower(letter) || char.IsAsciiDigit(letter) || letter == '_'))
            throw new ArgumentException($"\"{name}\" is no name for a bundle: only a-z, 0-9 and _ are");
        if (version < 1) throw new ArgumentException("Versions begin at 1");

        long size = new FileInfo(source).Length;
        if (size is 0 or > LargestBundle) throw new ArgumentException($"A bundle has 1 to {LargestBundle} bytes, and {source} has {size}");

        Directory.CreateDirectory(folder);
        string arriving = Path.Combine(folder, $"{Guid.NewGuid():N}.new");
        File.Copy(source, arriving);
        var bundle = new BundleRow { Key = KeyOf(name, version), Name = name, Version = version, Size = size };
        using (var content = File.OpenRead(arriving)) bundle.Sha256 = Convert.ToHexStringLower(SHA256.HashData(content));

        // The content goes first: a row must never promise a file that is not there.
        File.Move(arriving, FileOf(bundle), overwrite: true);
        file.InsertOrReplace(bundle);
    }

    static string KeyOf(string name, int version) => $"{name}/{version}";
}
