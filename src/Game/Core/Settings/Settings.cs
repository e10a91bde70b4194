using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Overwrites settings with the members of a document. An absent key leaves its setting alone. The plain readings take
/// a wrong value as 0 or true; the strict ones are a <see cref="FormatException"/> that names the key.
/// </summary>
public readonly struct Settings(Json document)
{
    /// <summary>Every key that was asked for so far: what a document may hold.</summary>
    public static HashSet<string> Asked { get; } = [];

    public void Truth(string key, ref bool setting)
    {
        if (Has(key))
            setting = document[key].Bool;
    }

    public void Text(string key, ref string setting)
    {
        if (Has(key))
            setting = document[key].Text;
    }

    public void Whole(string key, ref int setting)
    {
        if (Has(key))
            setting = document[key].Int;
    }

    /// <summary>A whole number kept in a setting that could hold more: a fraction reads as 0.</summary>
    public void Whole(string key, ref float setting)
    {
        if (Has(key))
            setting = document[key].Int;
    }

    public void Number(string key, ref float setting)
    {
        if (Has(key))
            setting = document[key].Float;
    }

    public void StrictTruth(string key, ref bool setting)
    {
        if (Has(key))
            setting = bool.TryParse(document[key].Text, out var truth) ? truth : throw Wrong(key, "neither true nor false");
    }

    public void StrictWhole(string key, ref int setting)
    {
        if (Has(key))
            setting = int.TryParse(document[key].Text, out var number) ? number : throw Wrong(key, "no whole number");
    }

    public void StrictNumber(string key, ref float setting)
    {
        if (Has(key))
            setting = float.TryParse(document[key].Text, NumberStyles.Float, null, out var number) ? number : throw Wrong(key, "no number");
    }

    /// <summary>Fills the list from its start; places beyond the document's entries keep their values.</summary>
    public void Numbers(string key, float[] list)
    {
        var values = Fitting(key, list.Length);
        for (var i = 0; i < values.Count; i++)
            list[i] = values[i].Float;
    }

    public void Wholes(string key, int[] list)
    {
        var values = Fitting(key, list.Length);
        for (var i = 0; i < values.Count; i++)
            list[i] = values[i].Int;
    }

    bool Has(string key)
    {
        Asked.Add(key);
        return document.Has(key);
    }

    Json Fitting(string key, int places) =>
        !Has(key) || document[key].Count <= places ? document[key]
            : throw new FormatException($"\"{key}\" has {document[key].Count} entries, {places} is the most.");

    FormatException Wrong(string key, string what) => new($"\"{key}\" is {what}: {document[key].Text}");
}
