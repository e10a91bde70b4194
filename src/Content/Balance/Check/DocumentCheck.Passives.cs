using System.Xml;
using System.Xml.Linq;
using Ruckus.Game;

namespace Ruckus.Content;

static partial class DocumentCheck
{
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
            if (PassiveWeaponEffectFactory.Create(effect.Attribute("Name")?.Value ?? "") is null)
                Fault(effect, "names no effect that the game has");
            if (effect.Attribute("Chance")?.Value.Split(' ').Length is { } levels && levels < GameVars.MAXLEVEL)
                Fault(effect, $"has chances for {levels} hero levels of {GameVars.MAXLEVEL}");
        }

        void Fault(XElement element, string message) =>
            problems.Add($"{Documents.Folder}/Passives.xml:{((IXmlLineInfo)element).LineNumber}: {element.Name} {element.Attribute("Name")?.Value}: {message}");
    }
}
