using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All enemies whom the balance knows.</summary>
public sealed class WaveFormations
{
    public List<FormationSchedule> formations = [];
}

/// <summary>An enemy who comes in waves.</summary>
public sealed class FormationSchedule
{
    public int id;

    /// <summary>Key of the battle's title.</summary>
    public string name = "";
    public int battleLocation, difficulty, questMin, questMax;

    /// <summary>Seconds between the fall of a wave's last unit and the next wave.</summary>
    public float delay = 3;
    public List<ScheduleUnit> units = [];

    /// <summary>Without a first wave nobody ever comes, and the battle has no end.</summary>
    public bool CanBeFought => units.Exists(unit => unit is { wave: 0, quantity: > 0 });

    /// <summary>Null without such a document.</summary>
    public static FormationSchedule? LoadFromLocalFile(string name) => Resources.Text(name) is { } text ? parseJson(text) : null;

    public static FormationSchedule parseJson(string json) => Records.Read<FormationSchedule>(json);
}

/// <summary>Some of the same kind, who come in a wave one after the other.</summary>
public sealed class ScheduleUnit
{
    /// <summary>Number of the battle location's spawn point.</summary>
    public int spawnLocation;
    public GameVars.TypeOfActor typeOfActor;

    /// <summary>Where it is given, any hero of that role comes.</summary>
    public string role = "";
    public GameVars.TypeOfCategory typeOfCategory;

    /// <summary>A level of 1 to 4.</summary>
    public int skin, level, quantity;

    /// <summary>Seconds after the wave has begun.</summary>
    public float time;
    public int wave;

    /// <summary>Minions come one level higher against a player whose balance reaches this. Never at 0.</summary>
    public int preparation;

    /// <summary>To the right of the spawn point, and ahead of it.</summary>
    public int[] offset = [0, 0];
}
