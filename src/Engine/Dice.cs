using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A seeded source of chance: the same seed gives the same draws on every machine.</summary>
public sealed class Dice {
    readonly ulong[] state = new ulong[4];

    public Dice(ulong seed) {
        for (int i = 0; i < 4; i++) {
            ulong z = seed += 0x9E3779B97F4A7C15;
            z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
            z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
            state[i] = z ^ (z >> 31);
        }
    }

    ulong Next() {
        ulong result = BitOperations.RotateLeft(state[1] * 5, 7) * 9;
        ulong t = state[1] << 17;
        state[2] ^= state[0];
        state[3] ^= state[1];
        state[1] ^= state[2];
        state[0] ^= state[3];
        state[2] ^= t;
        state[3] = BitOperations.RotateLeft(state[3], 45);
        return result;
    }

    /// <summary>
    /// A whole number from <paramref name="from"/> up to, but not including, <paramref name="below"/>;
    /// <paramref name="from"/> if the range is empty.
    /// </summary>
    public int Int(int from, int below) {
        if (below <= from) return from;
        ulong range = (ulong)((long)below - from);
        return (int)(from + (long)Math.BigMul(Next(), range, out _));
    }

    /// <summary>A random number from <paramref name="from"/> to <paramref name="to"/>, both included.</summary>
    public float Float(float from, float to) => from + (to - from) * ((Next() >> 40) / (float)((1 << 24) - 1));

    public Vector3 InUnitSphere() {
        while (true) {
            var point = new Vector3(Float(-1, 1), Float(-1, 1), Float(-1, 1));
            if (point.LengthSquared() <= 1) return point;
        }
    }
}
