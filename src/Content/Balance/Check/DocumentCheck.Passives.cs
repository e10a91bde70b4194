using System.Globalization;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;
using Ruckus.Game;

namespace Ruckus.Content;

static partial class DocumentCheck
{
    /// <summary>The classes that ask how long it is to last.</summary>
    static readonly Lazy<Type?[]> forAWhile = new(() =>
        [.. Instruction.All.Where(one => one.Operand is FieldInfo { Name: nameof(PassiveEffectParameters.Duration) } field && field.DeclaringType == typeof(PassiveEffectParameters))
            .Select(one => one.Method.DeclaringType)]);

    /// <summary>Which class asks for which of its numbers: "parameters.Params[1]" is the second one.</summary>
    static readonly Lazy<(Type? Class, int Number)[]> asked = new(() => [.. Instruction.All.Zip(Instruction.All.Skip(1))
        .Where(pair => pair.First.Operand is FieldInfo { Name: "Params" } && pair.Second.Code.Name!.StartsWith("ldc.i4."))
        .Select(pair => (pair.First.Method.DeclaringType, pair.Second.Code.Name![^1] - '0' + 1))]);

    static void Passives(string text, List<string> problems)
    {
        XDocument document;
        try
        {
            document = XDocument.Parse(text, LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            problems.Add($"{Documents.Folder}/Passives.xml:{error.LineNumber}: {error.Message}");
            return;
        }
        foreach (var hero in document.Descendants("Hero"))
            if (!heroes.Contains(hero.Attribute("Name")?.Value))
                Fault(hero, "names no hero");
        foreach (var effect in document.Descendants("Effect"))
        {
            try
            {
                if (PassivesDocument.Effect(effect) is { Duration: null } timeless && PassiveWeaponEffectFactory.Create(timeless.Name)?.GetType() is { } kind
                    && forAWhile.Value.Any(one => IsOf(one, kind)))
                    Fault(effect, "needs a Duration");
            }
            catch (Exception error) when (error is FormatException or ArgumentException)
            {
                Fault(effect, error.Message);
            }
            if (PassiveWeaponEffectFactory.Create(effect.Attribute("Name")?.Value ?? "") is not { } passive)
                Fault(effect, "names no effect that the game has");
            else if (effect.Attribute("Params")?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length is var given && (given ?? 0) < ParamsOf(passive.GetType()))
                Fault(effect, $"has {given ?? 0} Params; it takes {ParamsOf(passive.GetType())}");
            if (effect.Attribute("Chance")?.Value.Split(' ').Length is { } levels && levels < GameVars.MAXLEVEL)
                Fault(effect, $"has chances for {levels} hero levels of {GameVars.MAXLEVEL}");
            if (effect.Attribute("Chance")?.Value.Split(' ').Any(chance => double.TryParse(chance, CultureInfo.InvariantCulture, out var percent) && percent is > 0 and < 1 or > 100) == true)
                Fault(effect, "has a Chance that is hardly any or more than always: it counts in percent");
        }

        // So many numbers its class asks for.
        static int ParamsOf(Type effect) => asked.Value.Where(one => IsOf(one.Class, effect)).Select(one => one.Number).DefaultIfEmpty().Max();

        static bool IsOf(Type? method, Type effect) => method is not null && (method.IsAssignableFrom(effect) || IsOf(method.DeclaringType, effect));

        void Fault(XElement element, string message) =>
            problems.Add($"{Documents.Folder}/Passives.xml:{((IXmlLineInfo)element).LineNumber}: {element.Name} {element.Attribute("Name")?.Value}: {message}");
    }
}
