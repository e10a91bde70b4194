using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Reads settings from the members of a document. An absent key leaves its setting as it is now. The plain readings take
/// a wrong value as 0 or true; the strict ones are a <see cref="FormatException"/> that names the key.
/// </summary>
public readonly struct Settings(Json document)
{
    /// <summary>Every key that was asked for so far: what a document may hold.</summary>
    public static HashSet<string> Asked { get; } = [];

    /// <summary>Those of them in which a fraction counts as 0.</summary>
    public static HashSet<string> AskedWhole { get; } = [];

    /// <summary>Those in which a word counts as 0.</summary>
    public static HashSet<string> AskedNumber { get; } = [];

    /// <summary>Those in which anything but a plain no counts as yes.</summary>
    public static HashSet<string> AskedTruth { get; } = [];

    public bool Truth(string key, bool now)
    {
        AskedTruth.Add(key);
        return Has(key) ? document[key].Bool : now;
    }

    public string Text(string key, string now) => Has(key) ? document[key].Text : now;

    /// <summary>An address to which the rest is added. It ends in a slash, whether one was written or not.</summary>
    public string Folder(string key, string now) => Text(key, now) is not "" and var address ? $"{address.TrimEnd('/')}/" : "";
    public int Whole(string key, int now) => HasWhole(key) ? document[key].Int : now;

    /// <summary>A whole number kept in a setting that could hold more: a fraction reads as 0.</summary>
    public float Whole(string key, float now) => HasWhole(key) ? document[key].Int : now;

    public float Number(string key, float now)
    {
        AskedNumber.Add(key);
        return Has(key) ? document[key].Float : now;
    }

    public bool StrictTruth(string key, bool now) =>
        !Has(key) ? now : bool.TryParse(document[key].Text, out var truth) ? truth : throw Wrong(key, "neither true nor false");
    public int StrictWhole(string key, int now) =>
        !Has(key) ? now : int.TryParse(document[key].Text, out var number) ? number : throw Wrong(key, "no whole number");
    public float StrictNumber(string key, float now) =>
        !Has(key) ? now : float.TryParse(document[key].Text, NumberStyles.Float, null, out var number) ? number : throw Wrong(key, "no number");

    /// <summary>Fills the list from its start; places beyond the document's entries keep their values.</summary>
    public void Numbers(string key, float[] list) => Fill(key, list, value => value.Float);
    public void Wholes(string key, int[] list)
    {
        AskedWhole.Add(key);
        Fill(key, list, value => value.Int);
    }

    /// <summary>Each place takes its entry, and 0 where the document has none.</summary>
    public void EveryWhole(string key, int[] list)
    {
        if (!HasWhole(key))
            return;
        for (var i = 0; i < list.Length; i++)
            list[i] = document[key][i].Int;
    }

    bool HasWhole(string key)
    {
        AskedWhole.Add(key);
        return Has(key);
    }

    bool Has(string key)
    {
        Asked.Add(key);
        return document.Has(key);
    }

    void Fill<T>(string key, T[] list, Func<Json, T> read)
    {
        if (!Has(key))
            return;
        var values = document[key];
        for (var i = 0; i < Math.Min(values.Count, list.Length); i++)
            list[i] = read(values[i]);
        if (values.Count > list.Length)
            throw new FormatException($"\"{key}\" has {values.Count} entries, {list.Length} is the most.");
    }

    FormatException Wrong(string key, string what) => new($"\"{key}\" is {what}: {document[key].Text}");
}
