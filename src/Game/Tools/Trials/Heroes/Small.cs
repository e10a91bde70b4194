using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Trembles over the ground.</summary>
public sealed class testMoveActorAround : Component
{
    public float stepRange = 1;

    protected override void Frame() =>
        Transform.Position += new System.Numerics.Vector3(Chance.Range(-stepRange, stepRange), 0, Chance.Range(-stepRange, stepRange));
}

/// <summary>Listeners are told when a unit dies.</summary>
public sealed class testOnDeathEvent : Component
{
    public ObjectActor? actor;
    public string[] methods = [];

    protected override void Frame() =>
        methods = [.. (actor.OrNull()?.OnDeath?.GetInvocationList() ?? []).Select(one => $"{one.Target} | {one.Method.Name}")];
}

/// <summary>How walking looks at ten pictures a second.</summary>
public sealed class testHeroesSpeed : Component
{
    int before;

    protected override void Started()
    {
        before = Display.FrameRate;
        Display.FrameRate = 10;
    }

    protected override void Destroyed() => Display.FrameRate = before;
}

/// <summary>What a test scene may say of a bot. Nothing reads it.</summary>
public sealed class testAddBotInTeam : Component
{
    public GameVars.TypeOfHero hero;
    public GameVars.GameTeam team = GameVars.GameTeam.TeamA;
    public GameVars.LobbyAbility lobbyPower;
    public Key key = Key.B;
}
