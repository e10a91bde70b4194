/*
 * Writes a filled record into a packet, reads it back and compares the two as JSON, for each type
 * that the theory names. Fill sets the fields to values that Value makes from one running number,
 * so that fields read in the wrong order are likely to differ. Reflection closes Packet's generic
 * Write and Read over the type, which is known only at run time.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Text.Json;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What one peer writes into a packet, another reads out of it: field by field, in one order.</summary>
public class RoomRecordTests
{
    /// <summary>
    /// Without this option the serializer skips public fields, and the comparison would miss them.
    /// </summary>
    static readonly JsonSerializerOptions fields = new() { IncludeFields = true };

    /// <summary>With what the room keeps to itself.</summary>
    [Theory]
    [InlineData(typeof(ObjectActorMemento))]
    [InlineData(typeof(BombActivatorMemento))]
    [InlineData(typeof(LobbyPlayerInfo), nameof(LobbyPlayerInfo.ID), nameof(LobbyPlayerInfo.tournomentResult))]
    [InlineData(typeof(PlayerInfo), nameof(PlayerInfo.isInArena), nameof(PlayerInfo.is_leaver), nameof(PlayerInfo.heroState), nameof(PlayerInfo.spawnPosition),
        nameof(PlayerInfo.spawnRotation))]
    public void Records_arrive_as_they_were(Type type, params string[] kept)
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        var number = 0;
        var record = Fill(type, kept, ref number);
        var packet = new Packet();
        typeof(Packet).GetMethod(nameof(Packet.Write))!.MakeGenericMethod(type).Invoke(packet, [record]);
        var arrived = typeof(Packet).GetMethod(nameof(Packet.Read))!.MakeGenericMethod(type).Invoke(packet, []);
        Assert.Equal(JsonSerializer.Serialize(record, type, fields), JsonSerializer.Serialize(arrived, type, fields));
        // A value that is written but not read wouldn't show in the JSON, so the packet has to be
        // used up as well.
        Assert.Equal(0, packet.Left);
    }

    /// <summary>A record with another value in each field.</summary>
    static object Fill(Type type, string[] kept, ref int number)
    {
        var record = Activator.CreateInstance(type)!;
        // An array keeps the length that the record's constructor gave it, and its elements are
        // filled in turn. Fields named in kept stay at their defaults on both sides and so compare
        // equal. An array field that is null would go to Value, which can't convert to it and
        // throws.
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (field.GetValue(record) is IList list && field.FieldType.IsArray)
                for (var i = 0; i < list.Count; i++)
                    list[i] = Fill(field.FieldType.GetElementType()!, kept, ref number);
            else if (!kept.Contains(field.Name))
                field.SetValue(record, Value(field.FieldType, ++number));
        return record;
    }

    /// <summary>
    /// Number 7 becomes "text 7", the vector (7, -7, 0.5), 7 as an int or 7.25 as a float. An enum
    /// takes the value at the number modulo its count: with 4 values, 7 gives index 3.
    /// </summary>
    static object Value(Type type, int number) => type switch
    {
        _ when type == typeof(bool) => number % 2 == 0,
        _ when type == typeof(string) => $"text {number}",
        _ when type == typeof(Vector3) => new Vector3(number, -number, 0.5f),
        _ when type == typeof(Player) => new Player(number),
        { IsEnum: true } => Enum.GetValues(type).GetValue(number % Enum.GetValues(type).Length)!,
        _ => Convert.ChangeType(number + 0.25, type),
    };
}
