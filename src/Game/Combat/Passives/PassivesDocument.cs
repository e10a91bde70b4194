using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Ruckus.Engine;

namespace Ruckus.Game;

public enum ComparisonOperation { GreaterThan, LessThan, EqualsTo, GreaterThanOrEqualsTo, LessThanOrEqualsTo }

/// <summary>A condition that a passive sets before it acts.</summary>
public sealed record Dependency(ActorAttributeType AttributeType, ComparisonOperation Operation, float CompareTo, bool? IsPercentageBased);

/// <summary>One passive as the passives document describes it.</summary>
public sealed class PassiveEffectParameters
{
    public string Name = "", DisplayName = "", Description = "";
    public float[] Params = [];
    public float[]? Chance;
    public float? Duration, Cooldown;
    public int? Stack;
    public List<Dependency> Dependencies = [];

    /// <summary>In percent. A hero above the last entry keeps that one.</summary>
    public float ChanceAt(int level) => Chance is { Length: > 0 } ? Chance[Math.Clamp(level - 1, 0, Chance.Length - 1)] : 100;
}

/// <summary>The passives of one hero; the first belongs to its first ability.</summary>
public sealed record PassiveXml(string HeroName, List<PassiveEffectParameters> Passives);

/// <summary>What every hero's abilities do beside their own effect.</summary>
public sealed record PassivesDocument(List<PassiveXml> Passives)
{
    /// <summary>A text that isn't such a document is a <see cref="FormatException"/>.</summary>
    public static PassivesDocument Parse(string text)
    {
        try
        {
            return new([.. XDocument.Parse(text).Root!.Element("Passives")!.Elements("Hero").Select(hero =>
                new PassiveXml((string)hero.Attribute("Name")!, [.. hero.Element("Effects")!.Elements("Effect").Select(Effect)]))]);
        }
        catch (Exception fault) when (fault is XmlException or ArgumentException or NullReferenceException)
        {
            throw new FormatException(fault.Message, fault);
        }
    }

    public PassiveXml? Of(GameVars.TypeOfHero hero) => Passives.Find(entry => entry.HeroName == hero.ToString());

    public static PassiveEffectParameters Effect(XElement effect) => new()
    {
        Name = (string)effect.Attribute("Name")!,
        DisplayName = (string?)effect.Attribute("DisplayName") ?? "",
        Description = (string?)effect.Element("Description") ?? "",
        Params = Numbers(effect.Attribute("Params")) ?? [],
        Chance = Numbers(effect.Attribute("Chance")),
        Duration = (float?)effect.Attribute("Duration"),
        Cooldown = (float?)effect.Attribute("Cooldown"),
        Stack = (int?)effect.Attribute("Stack"),
        Dependencies = [.. (effect.Element("Dependencies")?.Elements("Dependency") ?? []).Select(condition => new Dependency(
            Enum.Parse<ActorAttributeType>((string)condition.Attribute("Attribute")!),
            Enum.Parse<ComparisonOperation>((string)condition.Attribute("Operation")!),
            (float)condition.Attribute("CompareTo")!,
            (bool?)condition.Attribute("PercentageBased")))],
    };

    static float[]? Numbers(XAttribute? list) =>
        list?.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
}
