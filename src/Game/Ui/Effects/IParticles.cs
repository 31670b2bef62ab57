namespace Korvalith.Game.Ui.Effects;

/// <summary>A source of particles. Stopped, it lets those in the air end their way.</summary>
public interface IParticles
{
    void Play();

    void Stop();
}
