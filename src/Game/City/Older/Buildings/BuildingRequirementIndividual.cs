using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A building that must have reached a level first: green when it has.</summary>
public sealed class BuildingRequirementIndividual : Row
{
    public BuildingRequirementIndividual(string type, int level, bool requiremenetsDone)
    {
        Gap = 8;
        Children =
        [
            new Image(Pictures.Find($"toy_{type}")) { Size = new(30) },
            new Label($"{Localization.Localize(type).Split(' ')[0]} [ {(requiremenetsDone ? "[00ff00]" : "[ff0000]")}{level}[-] ]")
            {
                Style = Theme.Body with { Size = 16 }
            },
        ];
    }
}
