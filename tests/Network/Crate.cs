using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>What a call may be about: a thing that everybody sees, and that writes down what happens to it.</summary>
sealed class Crate : NetworkBehaviour
{
    /// <summary>All that happened to crates on this peer, in order.</summary>
    public static readonly List<string> Diary = [];

    public short X;
    public byte Mood;

    public static readonly Template Template = new("crate", () => new SceneObject().Add<NetworkView>().Object.Add(new Crate()).Object);

    /// <summary>To be called on every peer.</summary>
    public static void Register() => Ruckus.Engine.Network.Register(Template);

    public static Crate Make(Player owner, params object?[] values) =>
        Ruckus.Engine.Network.Create("crate", Vector3.One, Quaternion.Identity, owner, values).Get<Crate>()!;

    /// <summary>The first one there is.</summary>
    public static Crate One => World.Find<Crate>()!;

    protected override void CreatedOverNetwork(Packet values) => Diary.Add($"made {(values.Left > 0 ? values.Read<int>() : 0)}");
    protected override void Destroyed() => Diary.Add("gone");

    protected override void WriteState(Packet state) => state.Write(X).Write(Mood);
    protected override void ReadState(Packet state, double sentAt) => (X, Mood) = (state.Read<short>(), state.Read<byte>());

    public void Tell(string what, To to, params object?[] values) => Call(what, to, values);
    public void Tell(string what, Player to, params object?[] values) => Call(what, to, values);

    [Remote(From.Server)] void Note(int number) => Diary.Add($"note {number}");
    [Remote(From.Server)] void Note(int number, float part) => Diary.Add($"note {number} {part}");
    [Remote(From.Owner)] void Order(int number, Caller caller) => Diary.Add($"order {number} by {caller.Player}");
    [Remote(From.Anyone)] void Greet(string name, Vector3 place, int[] numbers, DayOfWeek day) => Diary.Add($"{name} {place.X} {numbers.Length} {day}");
}
