using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A companion that only looks good: each peer that shows something lets it fly for itself.</summary>
public abstract class ClassicPet : Component
{
    PetState _currentState = null!;

    /// <summary>In the order in which they are tried.</summary>
    protected PetState[] _states = [];

    // ---- set on the template
    public SceneObject _mesh = null!;

    public HeroInfo? Host { get; private set; }
    public bool Paused { get; set; } = true;

    /// <summary>What the pet is up to.</summary>
    public PetState State => _currentState;

    public virtual void InitializePet(HeroInfo host)
    {
        Log.Info($"InitializePet for {host.Object.Name}");
        Host = host;
        _currentState = _states[0];
        Transform.Position = host.targetPoint.Position;
    }

    public void StartPetAction()
    {
        Log.Info("StartPetAction");
        Paused = false;
    }

    protected override void Frame()
    {
        if (Paused || Host is not { } host || host == null)
            return;
        foreach (var state in _states)
            if (state != _currentState && state.ComesAfter.Contains(_currentState) && state.IsDue(host))
            {
                _currentState.OnExit();
                _currentState = state;
                state.OnEnter();
                break;
            }
        _mesh.SetActive(!host.invisible);
        _currentState.Action(host);
    }

    /// <summary>Looks there without leaning.</summary>
    public void Face(Vector3 place)
    {
        var level = place with { Y = Transform.Position.Y };
        if (Vector3.Distance(level, Transform.Position) > 0.1f)
            Transform.LookAt(level);
    }

    public void MoveToward(Vector3 place, float way)
    {
        var left = place - Transform.Position;
        Transform.Position = left.Length() <= way ? place : Transform.Position + Vector3.Normalize(left) * way;
    }
}

/// <summary>One way for a pet to behave, and when.</summary>
public abstract class PetState(ClassicPet pet)
{
    protected ClassicPet Pet => pet;
    public PetState[] ComesAfter { get; set; } = [];
    public abstract bool IsDue(HeroInfo host);
    public abstract void Action(HeroInfo host);
    public virtual void OnEnter() { }
    public virtual void OnExit() { }

    protected float DistanceTo(HeroInfo host) => Vector3.Distance(pet.Transform.Position, host.targetPoint.Position);
}
