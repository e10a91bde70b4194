using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The stands and beds on the square where the player's figures for automatic battles wait.</summary>
public interface ITeamYard
{
    /// <param name="unit">Null for an empty place.</param>
    /// <param name="isNew">He is glad about his place.</param>
    void Show(int place, AutoBattlerUnit? unit, bool isNew = false);

    /// <summary>While somebody is carried, nobody stands where he came from.</summary>
    void Lift(int place, bool isCarried);

    /// <param name="ring">Null for a place that has nothing to say.</param>
    void Mark(int place, uint? ring, bool isFull);

    /// <summary>In pixels, from the foot of a place to the top of whoever stands there.</summary>
    Area Of(int place);
}
