using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Texts that have more places for values than the code gives them, wherever it shows them: players would read "{1}".</summary>
sealed partial class ValuesOfTexts : ICheck
{
    public IEnumerable<string> Run()
    {
        var places = Resources.Names.Where(name => name.StartsWith("Texts/") && name.EndsWith("/English")).SelectMany(name => Localization.Read(Resources.Bytes(name)))
            .ToDictionary(text => text.Key, text => Place().Matches(text.Value).Select(place => place.Value[1] - '0' + 1).DefaultIfEmpty().Max());
        for (var at = 0; at < Instruction.All.Count; at++)
            if (Instruction.All[at] is { Text: { } key, Method: var method } && places.GetValueOrDefault(key) is > 0 and var needed && Given(at) is { } given && given != needed)
                yield return $"{method.DeclaringType!.Name}.{method.Name} gives {given} values to the text {key}, which has places for {needed}";
    }

    /// <summary>How many values come with this key; null if it can't be seen there.</summary>
    static int? Given(int key)
    {
        var (code, (taker, at)) = (Instruction.All, TextFlow.Follow(Instruction.All, key));
        if (taker is not ParameterInfo { Member: MethodBase called })
            return null;
        if (called.Name == nameof(Localization.Localize))
        {
            (taker, var end) = TextFlow.Follow(code, at);
            if (taker is not ParameterInfo { Member: MethodBase { Name: nameof(string.Format) } format } text)
                return taker is ParameterInfo { Member.Name: "set_Text" or nameof(MessageBox.Show) } ? 0 : null;
            var values = format.GetParameters()[(text.Position + 1)..];
            return values is [{ ParameterType.IsArray: true }] ? Listed(at, end) : values is [{ ParameterType.IsValueType: true }] ? null : values.Length;
        }
        if (called.GetParameters()[^1].ParameterType == typeof(object[]))
            return Listed(key, at);
        if (called.Name != "set_Key")
            return taker.IsDefined(typeof(TextKeyAttribute), false) ? 0 : null;
        // The values stand beside the key, where the label is made.
        for (var next = at + 1; next < code.Count && code[next].Method == code[at].Method && !code[next].Calls("set_Key"); next++)
            if (code[next].Calls("set_Values"))
                return Listed(at, next);
        return null;
    }

    /// <summary>The length of the list that is made on the way there and given to it.</summary>
    static int? Listed(int from, int to)
    {
        for (var at = from + 1; at < to; at++)
            if (Instruction.All[at].Calls("Array.Empty") && TextFlow.Follow(Instruction.All, at).At == to)
                return 0;
            else if (Instruction.All[at].Code == OpCodes.Newarr && TextFlow.Follow(Instruction.All, at).At == to)
                return Instruction.All[at - 1].Code.Name![^1] - '0' is >= 0 and <= 8 and var length ? length : null;
        return null;
    }

    [GeneratedRegex(@"\{\d")]
    private static partial Regex Place();
}
