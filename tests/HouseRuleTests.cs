using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests;

/// <summary>What everybody has agreed on and nobody should have to remember. Others of the kind stand in the folder Check.</summary>
[Collection(Together.Readers)]
public class HouseRuleTests
{
    /// <summary>Its static state belongs to one player. A request that read it would mix players up.</summary>
    [Fact]
    public void Services_know_the_contract_and_never_the_game()
    {
        var known = typeof(Backend).Assembly.GetReferencedAssemblies().Select(assembly => assembly.Name!).Where(name => name.StartsWith("Ruckus"));
        Assert.Equal(["Ruckus.Contract", "Ruckus.Engine"], known.Order());
    }

    /// <summary>A figure or rule of the contract that one side no longer asks for has a twin there, and the two will part.</summary>
    [Fact]
    public void What_is_agreed_is_asked_for_on_both_sides()
    {
        // One side tells these to the other, or needs them for itself.
        string[] alone = ["OnCards", "Of", "FindBest", "Judge", "InTexts", "Picture", "get_Names", "get_All"];
        var users = Instruction.All.Where(one => one.Operand is MemberInfo member && member.Module == typeof(Currency).Module)
            .ToLookup(one => (MemberInfo)one.Operand!, one => one.Method.Module.Assembly == typeof(Backend).Assembly);
        Found.Nothing(
            from type in typeof(Currency).Assembly.GetExportedTypes()
            where !type.IsEnum && type != typeof(UnitNumbers)
            from member in type.GetMembers(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
            where member is MethodInfo or FieldInfo { IsLiteral: false } && !member.Name.StartsWith("op_") && !alone.Contains(member.Name)
                && users[member].Distinct().Count() < 2
            select $"{type.Name}.{member.Name} is asked for on one side only: it belongs there, or the other side has a twin of it");
    }

    /// <summary>Many players share it in one process, and so do versions of the game that are a year apart.</summary>
    [Fact]
    public void What_is_agreed_never_changes_while_it_runs()
    {
        var fields = typeof(Currency).Assembly.GetTypes().SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic));
        Found.Nothing(fields.Where(field => !field.IsLiteral && !field.IsInitOnly && !field.Name.StartsWith('<')).Select(field =>
            $"{field.DeclaringType}.{field.Name} can be set while the program runs, and is then another one for all who share it: make it readonly or const"));
    }

    /// <summary>Players sit in other zones than the services, an operator tries out what a day brings, and tests pass weeks: whatever goes by another clock isn't there.</summary>
    [Fact]
    public void Nobody_asks_the_machine_what_time_it_is()
    {
        string[] others = ["Environment.get_TickCount", "Environment.get_TickCount64", "DateTime.get_Now", "DateTime.get_Today", "DateTime.get_UtcNow", "DateTimeOffset.get_Now", "DateTimeOffset.get_UtcNow"];
        string[] mayAsk = ["SqliteDatabase", "Certificate"]; // they compare the times of files
        Found.Nothing(from one in Instruction.All
                      where others.Any(one.Calls) && !mayAsk.Any(one.Method.DeclaringType!.FullName!.Contains)
                      select $"{one.Method.DeclaringType!.FullName}.{one.Method.Name} asks for {((MethodBase)one.Operand!).DeclaringType!.Name}.{((MethodBase)one.Operand!).Name[4..]}, which is another time on each player's computer: "
                          + (one.IsRule ? "GameClock.Now is the game's" : "TimeUtils.GetCurrentCET is that of all that the services tell, and Clock.Utc.ToLocalTime() the one on the player's wall"));
        Found.Nothing(from one in typeof(App.Options).Assembly.GetTypes().SelectMany(Instruction.Of)
                      where one.Calls("DateTime.get_Now") || one.Calls("DateTime.get_Today") || one.Calls("DateTimeOffset.get_Now")
                      select $"{one.Method.DeclaringType!.FullName}.{one.Method.Name} goes by the clock on the operator's wall. What is kept there, such as letters, has moments in UTC: in Tokyo he would miss nine hours of them. Ask for DateTime.UtcNow");
    }

    /// <summary>Tried with less than a second, a minute or an hour, they are right. Who writes a time in words asks for all its parts.</summary>
    [Fact]
    public void Nobody_takes_a_part_of_a_time_for_the_whole()
    {
        string[] parts = ["Milliseconds", "Seconds", "Minutes", "Hours", "Days"];
        var asked = Instruction.All.Where(one => one.Operand is MethodInfo { IsSpecialName: true } called && called.DeclaringType == typeof(TimeSpan)).ToLookup(one => one.Method, one => ((MethodInfo)one.Operand!).Name[4..]);
        Found.Nothing(from method in asked
                      from pair in parts.Zip(parts[1..])
                      where method.Contains(pair.First) && !method.Contains(pair.Second) && !method.Contains($"Total{pair.Second}")
                      select $"{method.Key.DeclaringType!.FullName}.{method.Key.Name} asks a time for its {pair.First}, which is what is left beside whole {pair.Second.ToLowerInvariant()}: ask for Total{pair.First}");
    }

    /// <summary>They measure how long something has taken here, and name files.</summary>
    static readonly Type[] own = [typeof(TimeUtils), typeof(ClientRoomCommunicator), typeof(LoggerManager)];

    /// <summary>
    /// Moments of the services are by their clock, and so is what they are compared with; where that and the player's machine agree, nobody would see the fault.
    /// </summary>
    [Fact]
    public void What_the_services_tell_goes_by_their_clock() => Found.Nothing(Moved().Concat(Compared()).Concat(Measured()).Concat(Shown()));

    /// <summary>Whoever writes the line may live in the services' zone, where both are the same. What is handed in has been turned before.</summary>
    static IEnumerable<string> Shown() =>
        from method in Instruction.All.GroupBy(one => one.Method)
        where method.Any(one => one.Calls("DateTime.ToString") || one.Operand is MethodInfo { Name: "AppendFormatted", IsGenericMethod: true } put && put.GetGenericArguments()[0] == typeof(DateTime))
            && (method.Any(one => one.Calls("Culture.get_Device")) || IsRead(method))
            && !method.Any(one => one.Calls("TimeUtils.ToOwn") || one.Calls("TimeUtils.InOwnZone") || one.Calls("DateTime.ToLocalTime"))
            && !method.Key.GetParameters().Any(given => given.ParameterType == typeof(DateTime)) && !method.Any(one => one.Operand is FieldInfo field && field.FieldType == typeof(DateTime))
        select $"{method.Key.DeclaringType!.Name}.{method.Key.Name} writes an hour or a day for the player, and it is that of the services: in New York he would come six hours late. TimeUtils.ToOwn(...) makes it his own";

    /// <summary>What the method puts together is for players.</summary>
    static bool IsRead(IEnumerable<Instruction> method) =>
        method.Any(one => one.Calls("Localization.Localize") || one.Calls("Label.set_Text") || one.Operand is ConstructorInfo made && made.DeclaringType == typeof(Engine.Label));

    /// <summary>Clocks count seconds. Whoever works them out himself may take minutes for them.</summary>
    static IEnumerable<string> Measured() =>
        from at in Enumerable.Range(0, Instruction.All.Count)
        let one = Instruction.All[at]
        where one.Calls("TimeUtils.GetCurrentCET") && one.Method.DeclaringType != typeof(TimeUtils)
            && Enumerable.Range(1, 4).Any(next => Instruction.All[at + next].Operand is MethodBase called && called.DeclaringType == typeof(TimeSpan) && called.Name.StartsWith("get_Total"))
        select $"{one.Method.DeclaringType!.Name}.{one.Method.Name} works out itself how long it is until then: TimeUtils.SecondsUntil does that";

    static IEnumerable<string> Compared() =>
        from at in Enumerable.Range(0, Instruction.All.Count)
        let one = Instruction.All[at]
        where one.Calls("Clock.get_Utc") && one.Method.Module == typeof(GameVars).Module && !own.Contains(one.Method.DeclaringType)
            && !Enumerable.Range(1, 3).Any(next => Instruction.All[at + next].Calls("DateTime.ToLocalTime"))
        select $"{one.Method.DeclaringType!.Name}.{one.Method.Name} goes by Clock.Utc: what the services tell is compared with TimeUtils.GetCurrentCET";

    static IEnumerable<string> Moved() =>
        from at in Enumerable.Range(0, Instruction.All.Count)
        let one = Instruction.All[at]
        where one.Calls("DateTime.ToLocalTime") && one.Method.DeclaringType != typeof(TimeUtils)
            && !Enumerable.Range(1, 3).Any(back => Instruction.All[Math.Max(0, at - back)].Calls("Clock.get_Utc"))
        select $"{one.Method.DeclaringType!.Name}.{one.Method.Name} turns something else than Clock.Utc into local time: TimeUtils.ToOwn does that for what the services tell";

    /// <summary>Tried with the own hero, both are the same.</summary>
    [Fact]
    public void A_hero_goes_by_the_name_that_players_know() => Found.Nothing(
        from method in Instruction.All.GroupBy(one => one.Method)
        where IsRead(method)
        from one in method
        let field = one.Operand as FieldInfo
        where one.IsLoad && field?.Name is nameof(ObjectActor.objectName) or nameof(HeroInfo.heroName) && field.DeclaringType!.IsAssignableFrom(typeof(HeroInfo))
            && !method.Any(one => one.Calls("InGameUtils.NameOf"))
        select $"{method.Key.DeclaringType!.Name}.{method.Key.Name} tells players a hero's {field.Name}, which is \"BOT-4\" for many a bot: InGameUtils.NameOf has what he is called everywhere else");

    /// <summary>Effects and shots go back when they have ended, and come again: whom they remember from before, they spare.</summary>
    [Fact]
    public void What_is_used_again_begins_empty()
    {
        var code = Instruction.All;
        string[] begins = ["OnReused", nameof(GoldObject.SetGold), "Enabled", "Disabled"];
        var fields = typeof(GameVars).Assembly.GetTypes().Where(type => begins.Take(2).Any(begin => type.GetMethod(begin) is not null))
            .SelectMany(type => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly), (type, field) => (type, field)).ToList();
        var changes = Enumerable.Range(0, code.Count).Where(at => code[at].Code == OpCodes.Stfld && !code[at].Method.IsConstructor && code[at].Method.Module == typeof(GameVars).Module).ToLookup(at => (FieldInfo)code[at].Operand!);
        Found.Nothing(from one in fields
                      where changes[one.field].Any() && changes[one.field].All(at => one.field.FieldType == typeof(bool) ? code[at - 1].Code == OpCodes.Ldc_I4_1
                          : code[at - 1].Code.Name!.StartsWith("ldc") && !begins.Contains(code[at].Method.Name) || one.field.FieldType.IsPrimitive && Enumerable.Range(at - 6, 6).Any(before => code[before].IsLoad && code[before].Method == code[at].Method && Equals(code[before].Operand, one.field)))
                      select $"{one.type.Name}.{one.field.Name} is never set back, and when {one.type.Name} is used again it goes on from where the last one has ended: set it in {begins.First(begin => one.type.GetMethod(begin) is not null)}");
        var methods = code.GroupBy(one => one.Method).Select(method => method.Select(one => one.Operand).OfType<MemberInfo>().ToList()).ToList();
        Found.Nothing(from one in fields
                      let type = one.type
                      let field = one.field
                      where field.IsInitOnly && field.FieldType.IsGenericType && field.FieldType.GetMethod("Clear") is { } clear && !methods.Exists(method => method.Contains(field) && method.Contains(clear))
                      select $"{type.Name}.{field.Name} is never cleared, and what it holds is still there when {type.Name} is used again: clear it in OnReused");
    }

    /// <summary>In a match and in the practice yard. Tools have their own, and a bot that nobody uses.</summary>
    [Fact]
    public void Each_key_does_one_thing_and_players_read_which()
    {
        const Key onlyInLessons = ActionKeys.Plant;
        string[] tools = ["FakePowerUps", "HeroControl", "HSMTest", "Transitions"];
        var code = Instruction.All;
        var listeners = code.Where(one => one.Calls("ActionKeys.WentDown")).Select(one => one.Method.DeclaringType).Append(typeof(ActionKeys)).ToHashSet();
        List<(Key Key, string Place, bool IsPastMenu)> asked =
        [
            .. from at in Enumerable.Range(1, code.Count - 1)
               where code[at].Operand is MethodInfo { Name: "WentDown" } && code[at - 1].Code == OpCodes.Ldc_I4_S && !tools.Contains(code[at].Method.DeclaringType!.Name)
               select ((Key)code[at].Method.GetMethodBody()!.GetILAsByteArray()![code[at - 1].At + 1], $"{code[at].Method.DeclaringType!.Name}.{code[at].Method.Name}", code[at].Calls("Input.WentDown")),
            .. from one in code
               where one.Code == OpCodes.Stsfld && one.Operand is FieldInfo field && field.FieldType == typeof(Key[]) && listeners.Contains(field.DeclaringType)
               let keys = (FieldInfo)one.Operand!
               from key in (Key[])keys.GetValue(null)!
               select (key, $"{keys.DeclaringType!.Name}.{keys.Name}", false),
        ];
        if (!asked.Exists(one => one.Key == ActionKeys.Info))
            asked.Add((ActionKeys.Info, "ActionKeys.Info", false));
        asked.RemoveAll(one => one.Key is < Key.D0 or > Key.Z);
        var inMatch = asked.FindAll(one => !one.Place.StartsWith("PracticeKeys"));
        var (letters, told) = (Enumerable.Range('A', 26).Select(letter => (Key)letter), File.ReadLines(Ledger.PathOf("../../README.md")).Where(line => line.StartsWith("| ")).SelectMany(line => KeysIn(line.Split('|')[1])).ToHashSet());
        Found.Nothing([
            .. asked.GroupBy(one => one.Key).Where(same => same.Count() > 1)
                .Select(same => $"{same.Key} does two things at once: {string.Join(", ", same.Select(one => one.Place))}. Free are {string.Join(' ', letters.Except(asked.Select(one => one.Key)))}"),
            .. inMatch.Where(one => one.Key != onlyInLessons && !told.Contains(one.Key))
                .Select(one => $"{one.Place} asks for {one.Key}, and no player reads of it: it belongs into the table of the main page, and among the help texts of MatchMenu"),
            .. inMatch.Where(one => one.IsPastMenu).Select(one => $"{one.Place} asks for {one.Key} also while the menu or a question lies over the match: ActionKeys.WentDown doesn't"),
            .. told.Except(asked.Select(one => one.Key)).Select(key => $"The table of the main page names the key {key}, and no match asks for it"),
        ]);

        static IEnumerable<Key> KeysIn(string text) => text.Split(' ', ',').Where(word => word is [>= '0' and <= 'Z']).Select(word => (Key)word[0]);
    }
}
