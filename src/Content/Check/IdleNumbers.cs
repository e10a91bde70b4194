using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Numbers of the balance that no rule reads: whoever turns them wonders why nothing happens.</summary>
sealed class IdleNumbers : ICheck
{
    const string file = "vars.json";

    /// <summary>Numbers whose rules are still to come.</summary>
    static readonly Dictionary<string, string[]> awaited = new()
    {
        ["flags"] = ["FLAGXP", "FLAGXPBOTH", "FLAG_RISE_DURATION"],
        ["bombs"] = ["DETONATIONPERIOD", "DETONATIONDELAY", "DETONATIONTIME"],
        ["the gold guardian"] = ["NPC_GOLD_TIME_REWARD", "NPC_GOLD_REWARD", "NPC_GOLD_INSTANT_COINS_REWARD"],
        ["the plant collection"] = ["MAX_PLANT_LEVEL"],
        ["bots that go back to defend"] = ["RETURNTOWERDISTANCE1", "RETURNTOWERDISTANCE2", "RETURNTOWERDISTANCE3", "RETURNDISTANCEBASE"],
        ["the auto-battler"] = ["GLOBALPOWERCAPACITY", "GLOBALPOWERUNLOCKLEVEL"],
    };

    /// <summary>They only hand numbers on.</summary>
    static readonly string[] messengers = ["ApplyConstants", "getGameVars", ".cctor"];

    public bool IsHint => true;

    public IEnumerable<string> Run()
    {
        var all = Instruction.All;
        var read = all.Where(one => one.Operand is FieldInfo && one.Code != OpCodes.Stsfld && !messengers.Contains(one.Method.Name))
            .Select(one => NameOf(one.Operand!)).ToHashSet();
        // Each key is followed by the setting that it fills.
        var filled = all.Zip(all.Skip(1)).Where(pair => pair.First.Method.Name == "ApplyConstants"
            && pair is { First.Text: not null, Second.Operand: FieldInfo })
            .ToLookup(pair => pair.First.Text!, pair => NameOf(pair.Second.Operand!));

        List<string> problems = [];
        var constants = new Examined(file, Documents.OnDisk(file) ?? Documents.BuiltIn(file), problems).Root["GameVars"];
        foreach (var number in constants.Items)
            if (!filled[number.Name].Any(read.Contains) && !awaited.Values.Any(names => names.Contains(number.Name)))
                number.Fault("no rule reads it");
        return problems;
    }

    static string NameOf(object field) => $"{((FieldInfo)field).DeclaringType!.Name}.{((FieldInfo)field).Name}";
}
