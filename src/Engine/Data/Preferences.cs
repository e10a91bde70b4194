using System.Security.Cryptography;
using System.Text;

namespace Ruckus.Engine;

/// <summary>Small things to remember between two runs, by key. They reach the disk with <see cref="Save"/>.</summary>
public static class Preferences
{
    const string file = "preferences.json", secretsFile = "secrets", keyFile = "secrets.key";

    static string? folder;
    static Json values = new(), secrets = new();
    static bool isChanged;

    public static bool Has(string key) => Values.Has(key);
    public static int GetInt(string key, int otherwise = 0) => Has(key) ? Values[key].Int : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Has(key) ? Values[key].Float : otherwise;
    public static string GetText(string key, string otherwise = "") => Has(key) ? Values[key].Text : otherwise;

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetText(string key, string value) => Set(key, value);

    public static void Delete(string key) => isChanged |= Values.Remove(key);

    public static void DeleteAll()
    {
        Load();
        (values, secrets, isChanged) = (new(), new(), true);
        Save();
        SaveSecrets();
    }

    public static void Save()
    {
        if (!isChanged)
            return;
        Try(() => Files.Write(file, Values.ToIndented()));
        isChanged = false;
    }

    /// <summary>For what lets somebody in, such as a token. Encrypted, in files that only this user can read, and saved at once.</summary>
    public static string GetSecret(string key)
    {
        Load();
        return secrets[key].Text;
    }

    public static void SetSecret(string key, string value)
    {
        Load();
        secrets[key] = value;
        SaveSecrets();
    }

    public static void DeleteSecret(string key)
    {
        Load();
        if (secrets.Remove(key))
            SaveSecrets();
    }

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
        Values[key] = value;
        isChanged = true;
    }

    static void Load()
    {
        if (folder == Files.Folder)
            return;
        (folder, values, secrets, isChanged) = (Files.Folder, new(), new(), false);
        Try(() => values = AsObject(Files.Text(file)));
        Try(() => secrets = AsObject(Files.Bytes(secretsFile) is { } locked ? Open(locked) : ""));

        static Json AsObject(string? text) => Json.Parse(text) is { IsObject: true } read ? read : new();
    }

    /// <summary>A full disk or a damaged file costs what was stored there, not the game.</summary>
    static void Try(Action access)
    {
        try
        {
            access();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or CryptographicException)
        {
            Log.Warning($"Preferences: {error.Message}");
        }
    }

    // ---- the lock on the secrets: nonce, tag, cipher text

    static readonly int nonce = AesGcm.NonceByteSizes.MaxSize, tag = AesGcm.TagByteSizes.MaxSize;

    static void SaveSecrets() => Try(() =>
    {
        if (Files.Bytes(keyFile) is not { Length: 32 } key)
            Files.Write(keyFile, key = RandomNumberGenerator.GetBytes(32), isPrivate: true);
        var plain = Encoding.UTF8.GetBytes(secrets.ToString());
        var locked = new byte[nonce + tag + plain.Length];
        RandomNumberGenerator.Fill(locked.AsSpan(0, nonce));
        using var cipher = new AesGcm(key, tag);
        cipher.Encrypt(locked.AsSpan(0, nonce), plain, locked.AsSpan(nonce + tag), locked.AsSpan(nonce, tag));
        Files.Write(secretsFile, locked, isPrivate: true);
    });

    static string Open(byte[] locked)
    {
        if (Files.Bytes(keyFile) is not { Length: 32 } key || locked.Length < nonce + tag)
            throw new CryptographicException("The stored secrets can't be opened.");
        var plain = new byte[locked.Length - nonce - tag];
        using var cipher = new AesGcm(key, tag);
        cipher.Decrypt(locked.AsSpan(0, nonce), locked.AsSpan(nonce + tag), locked.AsSpan(nonce, tag), plain);
        return Encoding.UTF8.GetString(plain);
    }
}
