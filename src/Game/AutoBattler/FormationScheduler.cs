using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends the enemy's waves. The next one comes when the last of the one before has fallen.</summary>
public sealed class FormationScheduler : Component
{
    const float microInterval = 0.7f;

    readonly List<Routine> sending = [];
    ActorsDistribution actorsDistribution = null!;
    FormationSchedule formationSchedule = new();
    IReadOnlyList<Transform> spawnPoints = [];
    int waveCount;

    /// <summary>Counted from 0.</summary>
    public int currentWave { get; private set; }

    /// <summary>No wave is left: the enemy has lost.</summary>
    public event Action<GameVars.GameTeam>? OnGameOver;
    public event Action<int>? OnWaveStarted;

    /// <summary>Somebody comes out at this spawn point soon.</summary>
    public event Action<int>? Announced;

    public void Init(ActorsDistribution roster, FormationSchedule schedule, IReadOnlyList<Transform> points)
    {
        actorsDistribution = roster;
        formationSchedule = schedule;
        spawnPoints = points;
        currentWave = 0;
        waveCount = countInWave(0);
        startSpawning(0);
    }

    /// <summary>The battle is over: who hasn't come stays away.</summary>
    public void Stop()
    {
        sending.ForEach(routine => routine.Stop());
        sending.Clear();
    }

    public bool IsLastWave => countInWave(currentWave + 1) == 0;

    int countInWave(int wave) => formationSchedule.units.Where(unit => unit.wave == wave).Sum(unit => unit.quantity);

    void startSpawning(int wave)
    {
        foreach (var unit in formationSchedule.units.Where(unit => unit.wave == wave))
            sending.Add(Run(Send(unit)));
        OnWaveStarted?.Invoke(wave);
    }

    IEnumerator<Wait> Send(ScheduleUnit unit)
    {
        const float longest = 0.6f;
        var warning = MathF.Min(longest, unit.time);
        yield return Wait.Seconds(unit.time - warning);
        for (var sent = 0; sent < unit.quantity; sent++)
        {
            Announced?.Invoke(unit.spawnLocation);
            yield return Wait.Seconds(sent == 0 ? warning : microInterval);
            if (Create(unit) is { } actor)
                actor.OnDeath += handleDeath;
            else
                CountOff(); // or nobody could ever win
        }
    }

    ObjectActor? Create(ScheduleUnit unit)
    {
        try
        {
            return actorsDistribution.CreateActor(unit, GameVars.GameTeam.TeamB, spawnPoints[unit.spawnLocation]);
        }
        catch (Exception error)
        {
            Log.Failure($"A unit of wave {unit.wave}", error);
            return null;
        }
    }

    void handleDeath(ObjectActor actor)
    {
        actor.OnDeath -= handleDeath;
        CountOff();
    }

    void CountOff()
    {
        if (--waveCount == 0)
            sending.Add(Run(GoOn()));
    }

    IEnumerator<Wait> GoOn()
    {
        Log.Info("Wait for the next wave");
        currentWave++;
        waveCount = countInWave(currentWave);
        if (waveCount == 0)
        {
            Log.Info("LEVEL COMPLETED.");
            OnGameOver?.Invoke(GameVars.GameTeam.TeamB);
            yield break;
        }
        yield return Wait.Seconds(formationSchedule.delay);
        Log.Info($"Spawn wave #{currentWave}");
        startSpawning(currentWave);
    }
}
