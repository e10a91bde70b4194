/*
 * Writes the state of one unit and its weapons in three forms. GetStatus and GetStatusPlainText
 * share Write and differ only in the paint function they hand to it. GetStatusDictionary reads the
 * same values on a path of its own, so a value added to one must be added to the other too. NameOf
 * and CountFoes serve both paths, and nothing is kept between calls.
 */
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What holds a unit back, and what its weapons do: for whoever wonders why a hero doesn't act.</summary>
public static class StateInfoReportUtil
{
    /// <summary>In colours: red is what hinders.</summary>
    public static string GetStatus(ObjectActor? actor) => Write(actor, (value, colour) => $"<color='{colour}'>{value}</color>");

    public static string GetStatusPlainText(ObjectActor? actor) => Write(actor, (value, _) => value);

    /// <summary>The same by name, for whoever compares. Empty without a unit.</summary>
    public static Dictionary<string, string> GetStatusDictionary(ObjectActor? actor)
    {
        if (actor == null)
            return [];
        Dictionary<string, string> table = new()
        {
            ["Hero"] = $"{actor.heroType}", ["IsDisabled"] = $"{actor.IsDisabled}", ["IsSilenced"] = $"{actor.IsSilenced}",
            ["IsDisabledAttack"] = $"{actor.IsDisabledAttack}", ["InAttack"] = $"{actor.GetVKF() is { InAttack: true }}",
            ["Actors around"] = $"{CountFoes(actor)}", ["Current weapon"] = NameOf(actor.currentWeapon), ["Active weapon"] = NameOf(actor.ActiveWeapon),
        };
        // Empty places are skipped. The keys are made of the weapon's name, so of two weapons with
        // the same name the later one's values stay.
        foreach (var weapon in actor.weapons)
            if (weapon != null)
                (table[$"{NameOf(weapon)}.InStack"], table[$"{NameOf(weapon)}.InUse"], table[$"{NameOf(weapon)}.CurrentState"])
                    = ($"{weapon.inStack}", $"{weapon.InUse}", $"{weapon.CurrentState}");
        return table;
    }

    static string Write(ObjectActor? actor, Func<string, string, string> paint)
    {
        // StateInfoReport hands over null when it finds no own hero, and this text is then what it
        // shows.
        if (actor == null)
            return "No hero";
        var text = new StringBuilder($"Hero: {paint($"{actor.heroType}", "orange")}\nGeneral status\n");
        Flag("Is Disabled", actor.IsDisabled);
        Flag("Is Silenced", actor.IsSilenced);
        Flag("Is DisabledAttack", actor.IsDisabledAttack);
        // A unit for which GetVKF gives null counts as not attacking.
        Flag("In Attack", actor.GetVKF() is { InAttack: true });
        Line("Actors around", $"{CountFoes(actor)}", "red");
        Line("Current weapon", NameOf(actor.currentWeapon), "green");
        Line("Active weapon", NameOf(actor.ActiveWeapon), "green");
        text.Append("\nWeapon status\n");
        foreach (var weapon in actor.weapons)
        {
            if (weapon == null)
                continue;
            Line("Weapon", NameOf(weapon), "magenta");
            Flag("    In Stack", weapon.inStack);
            Flag("    In Use", weapon.InUse);
            text.Append($"          -Current State: {weapon.CurrentState}\n");
        }
        return text.ToString();

        void Flag(string label, bool value) => Line(label, $"{value}", value ? "red" : "green");

        // Spaces before the label become indent: "    In Stack" has 4, so 6 + 4 = 10 spaces stand
        // before the dash, as many as the Current State line has written out. Only the value is
        // painted, not the label.
        void Line(string label, string value, string colour)
        {
            var indent = label.Length - label.TrimStart().Length;
            text.Append(' ', 6 + indent).Append($"-{label.TrimStart()}: {paint(value, colour)}\n");
        }
    }

    /// <summary>The plain attack has none but its place in the hero's hand.</summary>
    static string NameOf(Weapon? weapon) => weapon == null ? "" : weapon.name != "" ? weapon.name : weapon.Object.Name;

    /// <summary>Counts enemies. Those who hide aren't told of.</summary>
    static int CountFoes(ObjectActor actor) =>
        actor.ActorsAround.Count(other => other != null && other.gameTeam != actor.gameTeam && !other.invisible);
}
