using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the room tells thirty times a second about each hero: place, facing, state, three flags.</summary>
public static class ActorStreamWriteWithPrediction
{
    public static void Execute(HeroInfo hero, Packet stream)
    {
        stream.Write(MovementPredictionUtils.CastCoordinatesFromFloatToShort(hero.desiredPosition.X));
        stream.Write(MovementPredictionUtils.CastCoordinatesFromFloatToShort(hero.desiredPosition.Z));
        // In steps that nobody sees: who walks straight on then repeats his bytes, and only what changes is sent.
        stream.Write(MathF.Round(Turn.HeadingOf(hero.meshTransform.Forward) * 16) / 16);
        stream.Write((byte)hero.objectState);
        stream.Write(UtilSerializeNetwork.SetFlags(hero.dead, hero.ghost, hero.Vkf.InAttack));
    }
}

/// <summary>Applies the room's samples to this client's copy of a hero, and brings the player's own hero back when it has strayed.</summary>
public sealed class ActorStreamReadWithPrediction
{
    readonly CorrectMyHeroOnStayCommand correctHeroOnStay = new();
    readonly CorrectMyHeroOnBadPositionCommand correctHeroOnBadPosition = new();
    bool executeActive = true;

    /// <summary>Off while a script moves the hero.</summary>
    public void TurnExecute(bool on) => executeActive = on;

    public void Execute(HeroInfo hero, Packet stream, double sentAt)
    {
        if (!executeActive)
            return;
        var x = MovementPredictionUtils.CastCoordinatesFromShortToFloat(stream.Read<short>());
        var z = MovementPredictionUtils.CastCoordinatesFromShortToFloat(stream.Read<short>());
        hero.desiredPosition = new(x, hero.desiredPosition.Y, z);
        hero.desiredRotation = Turn.Heading(stream.Read<float>());
        if (!hero.IsHeroOnGlider)
            CheckForCorrection(hero);
        hero.objectState = (ObjectActor.ObjectState)stream.Read<byte>();
        if (hero.WasUpToDate(sentAt) && (MovementPredictionUtils.HasRefusedToWalk(hero) || MovementPredictionUtils.HasTakenAnotherWay(hero)))
            hero.FollowRoom();
        (hero.dead, var ghost, hero.Vkf.InAttack) = UtilSerializeNetwork.GetFlags(stream.Read<byte>());
        if (ghost != hero.ghost)
        {
            hero.ghost = ghost;
            hero.showObject(!ghost);
        }
        // What he was doing before his player sent him off doesn't hold him back.
        if (!hero.dead && (hero.IsLedByRoom || !hero.IsSettingOff))
            hero.updateState();
    }

    void CheckForCorrection(HeroInfo hero)
    {
        if (!hero.isMyHero())
            return;
        var ping = Network.PingOf(Player.Server);
        var wait = MovementPredictionUtils.CalculateWaitForRepositionOnStopMovingBasedOnPing(ping);
        // A click may come in the same step as the last correction. Who attacks since is where the room has him.
        var hasGoneOn = hero.Orders.Way is not null || hero.IsLedByRoom;
        if (!hero.dead && !hero.testWait && !hasGoneOn && MovementPredictionUtils.IgnoreRepostionOnHeroStay(hero,
            hero.MoveWithJoystickActive, hero.usedGlider, hero.timeStopMove, wait))
            correctHeroOnStay.Execute(hero);
        else if (hero.Vkf.Agent is { IsOn: false } agent && hero.AgentEnableAlowed && !hero.dead)
            agent.IsOn = true;
        if (MovementPredictionUtils.RequiredReposition(hero, hero.MoveWithJoystickActive,
            MovementPredictionUtils.MaxAllowedDistanceBasedOnPingAndSpeed(ping, hero.speed)))
            correctHeroOnBadPosition.Execute(hero);
    }
}

/// <summary>The player has stopped: where it is shown wins.</summary>
public sealed class CorrectMyHeroOnStayCommand
{
    public void Execute(HeroInfo hero)
    {
        hero.ForceStop(hero.meshTransform.Position, hero.meshTransform.Rotation);
        hero.Vkf.ClearPath();
        hero.objectState = ObjectActor.ObjectState.stay;
        hero.Vkf.Agent!.IsOn = false;
    }
}

/// <summary>Too far from where the room has it: nine tenths of the way back at once.</summary>
public sealed class CorrectMyHeroOnBadPositionCommand
{
    public void Execute(HeroInfo hero)
    {
        var agent = hero.Vkf.Agent!;
        agent.IsOn = false;
        hero.meshTransform.Position = Vector3.Lerp(hero.desiredPosition, hero.meshTransform.Position, 0.1f);
        agent.IsOn = true;
    }
}

/// <summary>How far the own hero may stray from where the room has him before he is put back.</summary>
public static class MovementPredictionUtils
{
    const float fraction = 256;

    /// <summary>In seconds, for a ping in milliseconds.</summary>
    public static float CalculateWaitForRepositionOnStopMovingBasedOnPing(float currentPing) => MathF.Max(0.2f, currentPing / 1000);

    public static float MaxAllowedDistanceBasedOnPingAndSpeed(float currentPing, float speed) => MathF.Max(5, currentPing / 80 * speed);

    public static bool IgnoreRepostionOnHeroStay(HeroInfo hero, bool movedWithJoysticActive, bool usedGlider, float timeStopMove, float waitDependOnDelay) =>
        hero.IsMe() && !movedWithJoysticActive && usedGlider && Strayed(hero, 0.1f) && Clock.Time - timeStopMove < waitDependOnDelay;

    public static bool RequiredReposition(HeroInfo hero, bool movedWithJoysticActive, float alowedDistanceByPing) =>
        hero.IsMe() && movedWithJoysticActive && Strayed(hero, alowedDistanceByPing);

    /// <summary>The stick repeats its orders. A click is one order, and the room may have had the hero strike instead.</summary>
    public static bool HasRefusedToWalk(HeroInfo hero) =>
        hero.isMyHero() && !hero.MoveWithJoystickActive && hero.objectState != ObjectActor.ObjectState.walk;

    /// <summary>
    /// Two ways round a wall may be as long as each other, and then the room may have chosen the other one. Who has just turned back
    /// is ahead of it twice over.
    /// </summary>
    public static bool HasTakenAnotherWay(HeroInfo hero)
    {
        const float least = 2;
        var ping = Network.PingOf(Player.Server) / 1000f;
        return hero.isMyHero() && hero is { MoveWithJoystickActive: false, IsLedByRoom: false, IsHeroOnGlider: false, AgentEnableAlowed: true, objectState: ObjectActor.ObjectState.walk }
            && Strayed(hero, least + 2 * ping * hero.speed);
    }

    /// <summary>Clamped at the edge rather than wrapped to the far side.</summary>
    public static short CastCoordinatesFromFloatToShort(float coordinate) => (short)Math.Clamp(coordinate * fraction, short.MinValue, short.MaxValue);

    public static float CastCoordinatesFromShortToFloat(short coordinate) => coordinate / fraction;

    static bool Strayed(HeroInfo hero, float distance) => Vector3.Distance(hero.desiredPosition, hero.meshTransform.Position) > distance;
}

/// <summary>Packs a hero's states into a byte.</summary>
public static class UtilSerializeNetwork
{
    public static byte SetFlags(bool dead, bool ghost, bool inAttack) => (byte)((dead ? 2 : 0) | (ghost ? 4 : 0) | (inAttack ? 8 : 0));

    public static (bool dead, bool ghost, bool inAttack) GetFlags(byte flags) => ((flags & 2) != 0, (flags & 4) != 0, (flags & 8) != 0);
}
