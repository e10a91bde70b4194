using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;

namespace Ruckus.Tests;

/// <summary>Finds what players' programs read in an answer, and the services never fill in. Records that are read from documents are filled there.</summary>
sealed class UnfilledAnswers : ICheck
{
    const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;

    public IEnumerable<string> Run()
    {
        HashSet<string> read = [], filled = [];
        HashSet<Type> answers = [], documents = [];
        foreach (var one in Instruction.All)
            if (one.IsRule && one.Calls("Records.Read"))
                documents.UnionWith(((MethodInfo)one.Operand!).GetGenericArguments().Select(type => type.IsGenericParameter ? type.BaseType! : type));
            else if (one.Operand is FieldInfo or MethodInfo { IsSpecialName: true } && (MemberInfo)one.Operand is var member && member.DeclaringType != one.Method.DeclaringType)
            {
                var (name, sets) = (member.Name.Replace("get_", "").Replace("set_", ""), one.Code == OpCodes.Stfld || member.Name.StartsWith("set_"));
                if (!one.IsRule && !sets)
                    read.Add($"{member.DeclaringType!.Name}.{name}");
                else if (one.IsRule && (sets || IsList(member)))
                    filled.Add($"{member.DeclaringType!.Name}.{name}");
            }
        foreach (var request in Instruction.All.Select(one => one.Method.DeclaringType!).Distinct().Where(type => type.IsAssignableTo(typeof(IRequest))))
            foreach (var kind in request.GetInterfaces().Where(kind => kind.IsGenericType))
                Follow(kind.GetGenericArguments()[0], request.Assembly, answers);
        return from type in answers.Except(documents)
               from name in Members(type).Select(member => member.Name)
               where read.Contains($"{type.Name}.{name}") && !filled.Contains($"{type.Name}.{name}")
               select $"{type.FullName!.Split('.')[^1].Replace('+', '.')}.{name}: players' programs read it in an answer, and the services never fill it in, so all players see for ever what it begins with";
    }

    /// <summary>Those are filled by whoever takes them in his hand.</summary>
    static bool IsList(MemberInfo member) => ((member as FieldInfo)?.FieldType ?? ((MethodInfo)member).ReturnType) is var type && type != typeof(string) && type.IsAssignableTo(typeof(System.Collections.IEnumerable));

    static IEnumerable<(string Name, Type Type)> Members(Type type) =>
        type.GetFields(own).Select(field => (field.Name, field.FieldType)).Concat(type.GetProperties(own).Where(one => one.CanWrite).Select(one => (one.Name, one.PropertyType)));

    static void Follow(Type type, Assembly from, HashSet<Type> answers)
    {
        foreach (var part in type.GetGenericArguments().Append(type.GetElementType()).OfType<Type>())
            Follow(part, from, answers);
        if (type.Assembly == from && !type.IsEnum && answers.Add(type))
            foreach (var member in Members(type))
                Follow(member.Type, from, answers);
    }
}
