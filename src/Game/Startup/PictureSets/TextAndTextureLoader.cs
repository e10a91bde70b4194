using System.IO.Compression;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Fetches whole picture sets from the services. A set is a zip archive of pictures.</summary>
public static class TextAndTextureLoader
{
    /// <summary>Bytes of a set's pictures together. A larger archive is taken for a trap.</summary>
    const long largest = 64 << 20;

    /// <param name="done">With the set's name, its pictures' names and the pictures as they are in their files; without those if nothing came.</param>
    public static void LoadWholeBundle(string name, Action<string, List<string>?, List<byte[]>?> done) =>
        Http.Get(AssetsPathUtil.GetBundlePathForLoadFromFile(name), done: call =>
        {
            if (call.Status == PHPCommunicator.OK_CODE && Read(call.Body) is var (names, pictures))
            {
                done(name, names, pictures);
                return;
            }
            Log.Error($"{call.Address} has no pictures: {call.Status} {call.Error}");
            done(name, null, null);
        });

    static (List<string>, List<byte[]>)? Read(byte[] archive)
    {
        try
        {
            using var zip = new ZipArchive(new MemoryStream(archive));
            var (names, pictures, left) = (new List<string>(), new List<byte[]>(), largest);
            foreach (var entry in zip.Entries.Where(entry => entry.Name != ""))
            {
                using var from = entry.Open();
                var picture = Read(from, left);
                left -= picture.Length;
                names.Add(entry.FullName.Split('/')[^1]);
                pictures.Add(picture);
            }
            return (names, pictures);
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    /// <summary>Counts what really comes: an archive may say anything of its sizes.</summary>
    static byte[] Read(Stream from, long most)
    {
        var into = new MemoryStream();
        var piece = new byte[64 * 1024];
        for (int count; (count = from.Read(piece)) > 0; into.Write(piece, 0, count))
            if (into.Length + count > most)
                throw new InvalidDataException("The archive holds more than a set of pictures.");
        return into.ToArray();
    }

    public static void DeleteBundleFromDisk(string name)
    {
        if (Directory.Exists(Files.PathOf(AssetsPathUtil.GetDirectoryPathDisk(name))))
            Directory.Delete(Files.PathOf(AssetsPathUtil.GetDirectoryPathDisk(name)), recursive: true);
    }

    public static void DeleteAllBundles(IEnumerable<string> names)
    {
        foreach (var name in names)
            DeleteBundleFromDisk(name);
    }
}
