using System.Security.Cryptography;
using System.Text;

namespace Ruckus.Engine;

/// <summary>
/// Small things to remember between two runs, by key. They reach the disk by themselves with the next frame.
/// Several programs may share a folder: each writes only what it has changed.
/// </summary>
public static class Preferences
{
    const string file = "preferences.json", secretsFile = "secrets", keyFile = "secrets.key", turn = "preferences.lock";

    /// <summary>Seconds between two writes: a slider under the hand changes in every frame.</summary>
    const double pause = 0.25, untilNextTry = 30;

    static readonly HashSet<string> changed = [];
    static string? folder;
    static Json values = new(), secrets = new();
    static double due;

    /// <summary>The secrets are there, and can't be read now: another program or user has them. Who wrote over them would lose his account.</summary>
    static bool areShut;

    /// <summary>The last attempt to write has worked.</summary>
    public static bool AreKept { get; private set; } = true;

    public static bool Has(string key) => Values.Has(key);
    public static int GetInt(string key, int otherwise = 0) => Has(key) ? Values[key].Int : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Has(key) ? Values[key].Float : otherwise;
    public static string GetText(string key, string otherwise = "") => Has(key) ? Values[key].Text : otherwise;

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetText(string key, string value) => Set(key, value);

    public static void Delete(string key)
    {
        if (Values.Remove(key))
            changed.Add(key);
    }

    /// <summary>All of them but the secrets: without those the player couldn't get back into his account.</summary>
    public static void Clear()
    {
        foreach (var key in Values.Keys.ToArray())
            Delete(key);
    }

    /// <summary>Puts these away: <see cref="Put"/> brings them back.</summary>
    public static Json Take(Func<string, bool> which)
    {
        var taken = new Json();
        foreach (var key in Values.Keys.Where(which).ToArray())
        {
            taken[key] = values[key];
            Delete(key);
        }
        return taken;
    }

    public static void Put(Json taken)
    {
        foreach (var key in taken.Keys)
            Set(key, taken[key]);
    }

    /// <summary>What could not be written stays to be saved, and is tried again.</summary>
    public static void Save()
    {
        if (changed.Count == 0)
            return;
        due = Clock.Real + untilNextTry;
        AreKept = !areShut & Try(() =>
        {
            using var _ = Files.Lock(turn);
            var stored = Read(() => Files.Text(file));
            foreach (var key in changed)
                if (values.Has(key))
                    stored[key] = values[key];
                else
                    stored.Remove(key);
            Files.Write(file, stored.ToIndented());
            values = stored;
            changed.Clear();
            due = Clock.Real + pause;
        });
    }

    /// <summary>Once a drawn frame.</summary>
    internal static void SaveWhenDue()
    {
        if (changed.Count > 0 && (Clock.Real >= due || Clock.Real + untilNextTry < due))
            Save();
    }

    /// <summary>For what lets somebody in, such as a token. Encrypted, in files that only this user can read, and saved at once.</summary>
    public static string GetSecret(string key)
    {
        Load();
        return secrets[key].Text;
    }

    public static void SetSecret(string key, string value) => ChangeSecrets(stored => stored[key] = value);
    public static void DeleteSecret(string key) => ChangeSecrets(stored => stored.Remove(key));

    static Json Values
    {
        get
        {
            Load();
            return values;
        }
    }

    static void Set(string key, Json value)
    {
        if (Values.Has(key) && values[key].ToString() == value.ToString())
            return;
        values[key] = value;
        changed.Add(key);
    }

    static void Load()
    {
        if (folder == Files.Folder)
            return;
        (folder, due) = (Files.Folder, 0);
        changed.Clear();
        (values, secrets) = (Read(() => Files.Text(file)), new());
        areShut = !Try(() => secrets = ReadSecrets());
    }

    static void ChangeSecrets(Action<Json> change)
    {
        Load();
        change(secrets);
        AreKept = !areShut && Try(() =>
        {
            using var _ = Files.Lock(turn);
            var stored = ReadSecrets();
            change(stored);
            secrets = stored;
            WriteSecrets();
        });
    }

    static Json ReadSecrets()
    {
        var (locked, key) = (Files.Bytes(secretsFile), Files.Bytes(keyFile));
        return Read(() => locked is null ? "" : Open(locked, key));
    }

    /// <summary>Empty when there is nothing that can be read.</summary>
    static Json Read(Func<string?> text)
    {
        var read = new Json();
        Try(() => read = Json.Parse(text()) is { IsObject: true } found ? found : read);
        return read;
    }

    /// <summary>A full disk or a damaged file costs what was stored there, not the game.</summary>
    static bool Try(Action access)
    {
        try
        {
            access();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or CryptographicException)
        {
            Log.Warning($"Preferences: {error.Message}");
            return false;
        }
    }

    // ---- the lock on the secrets: nonce, tag, cipher text

    static readonly int nonce = AesGcm.NonceByteSizes.MaxSize, tag = AesGcm.TagByteSizes.MaxSize;

    static void WriteSecrets()
    {
        if (Files.Bytes(keyFile) is not { Length: 32 } key)
            Files.Write(keyFile, key = RandomNumberGenerator.GetBytes(32), isPrivate: true);
        var plain = Encoding.UTF8.GetBytes(secrets.ToString());
        var locked = new byte[nonce + tag + plain.Length];
        RandomNumberGenerator.Fill(locked.AsSpan(0, nonce));
        using var cipher = new AesGcm(key, tag);
        cipher.Encrypt(locked.AsSpan(0, nonce), plain, locked.AsSpan(nonce + tag), locked.AsSpan(nonce, tag));
        Files.Write(secretsFile, locked, isPrivate: true);
    }

    static string Open(byte[] locked, byte[]? key)
    {
        if (key is not { Length: 32 } || locked.Length < nonce + tag)
            throw new CryptographicException("The stored secrets can't be opened.");
        var plain = new byte[locked.Length - nonce - tag];
        using var cipher = new AesGcm(key, tag);
        cipher.Decrypt(locked.AsSpan(0, nonce), locked.AsSpan(nonce + tag), locked.AsSpan(nonce, tag), plain);
        return Encoding.UTF8.GetString(plain);
    }
}
