using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Finds numbers that are only ever multiplied, each time anew: what is to be twice as much from some moment on is a thousand times as much after ten of them.</summary>
sealed class MultipliedForEver : ICheck
{
    const int near = 6;

    /// <summary>These come once.</summary>
    static readonly string[] once = ["Created", "Started"];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        return from kept in Enumerable.Range(near, code.Count - near).Where(at => code[at].Code == OpCodes.Stfld && !code[at].Method.IsConstructor && code[at].Method.Module != typeof(Instruction).Module).ToLookup(at => (FieldInfo)code[at].Operand!)
               where kept.Key.FieldType.IsPrimitive && kept.Key.Name[0] != '<' && kept.All(at => (code[at - 1].Code == OpCodes.Mul || code[at - 1].Code == OpCodes.Div) && !once.Contains(code[at].Method.Name)
                   && Enumerable.Range(at - near, near).Any(before => code[before].IsLoad && code[before].Method == code[at].Method && Equals(code[before].Operand, kept.Key)))
                   && kept.Key.DeclaringType!.GetMethod("OnReused") is null // by which it begins anew
               select $"{ShownInVain.NameOf(code[kept.First()].Method)} multiplies {kept.Key.Name} each time ({SourceFiles.LineOf(code[kept.First()])}), and nobody ever sets it back: soon it is nothing, or more than anybody has. Leave it as it is, and multiply where it is used";
    }
}
