using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>A thing that everybody sees, and that writes down what happens to it.</summary>
sealed class Crate : NetworkBehaviour
{
    /// <summary>All that happened to crates on this peer, in order.</summary>
    public static readonly List<string> Diary = [], Greeted = [];

    public short X;
    public float Angle;

    public static readonly Template Template = new("crate", () => new SceneObject().Add(new Crate()).Object);

    /// <summary>The oldest there is, and the youngest.</summary>
    public static Crate First => World.FindAll<Crate>()[0];
    public static Crate Last => World.FindAll<Crate>()[^1];

    public static void Host() => Host(7199);
    public static void Join() => Join(7199);

    public static void Register() => Network.Register(Template);

    public static void Host(int port)
    {
        Register();
        Network.Host(port, 19);
    }

    public static void Join(int port)
    {
        Register();
        Network.Join("localhost", port);
    }

    public static Crate Make(Player owner, int number = 0) => Network.Create(Template.Name, Vector3.One, Quaternion.Identity, owner, number).Get<Crate>()!;

    protected override void CreatedOverNetwork(Packet values) => Diary.Add($"made {values.Read<int>()}");
    protected override void WriteState(Packet state) => state.Write(X).Write(Angle);
    protected override void ReadState(Packet state, double sentAt) => (X, Angle) = (state.Read<short>(), state.Read<float>());

    [Remote(From.Server)] void Note(int number) => Diary.Add($"note {number}");
    [Remote(From.Server)] void Note(int number, float part) => Diary.Add($"note {number} {part}");
    [Remote(From.Owner)] void Order(int number, Caller caller) => Diary.Add($"order {number} by {caller.Player}");
    [Remote(From.Anyone)] void Greet(string name, Vector3 place, DayOfWeek day, params int[] numbers)
    {
        Diary.Add($"{name} {place.X} {day} {numbers.Length}");
        Greeted.Add($"{Object.Name}: {name}");
    }

    [Remote(From.Anyone)] void Turn(Quaternion rotation) => Diary.Add($"turned {rotation}");
    [Remote(From.Anyone)] void List(string[] names) => Diary.Add(string.Join('+', names));
    [Remote(From.Anyone)] void Fail() => throw new InvalidOperationException("on purpose");
}
